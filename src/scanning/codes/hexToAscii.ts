import { TenantID } from '@/constants'
import { getData } from '../keyValueAccess'

/** Hexadecimal pairs as characters; zero bytes are left out. */
export function hex_to_ascii(hex: string) {
  let text = ''
  for (let i = 0; i < hex.length; i += 2) {
    const code = Number.parseInt(hex.slice(i, i + 2), 16)
    if (code !== 0) text += String.fromCharCode(code)
  }
  return text
}

export const onlyLettersAndNumbers = (text: string) => /^[A-Za-z0-9]*$/.test(text)

export const XHEX_PREFIX = 'XHEX'

/** The code as text when it came as "XHEX" and hexadecimal digits from the tenant that prints such codes. */
export async function decodeXhex(code: string) {
  if (!code.startsWith(XHEX_PREFIX) || (await getData('tenant')) !== TenantID.PLOME) return code
  return hex_to_ascii(code.slice(XHEX_PREFIX.length))
}
