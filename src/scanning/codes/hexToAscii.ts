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

const XHEX_PREFIX = 'XHEX'

/** The text of a code that came as "XHEX" and hexadecimal digits; other codes as they are. */
export const readXhex = (code: string) =>
  code.startsWith(XHEX_PREFIX) ? hex_to_ascii(code.slice(XHEX_PREFIX.length)) : code

/** The same for the screens that take such codes only from the tenant that prints them. */
export async function decodeXhex(code: string) {
  const text = readXhex(code)
  return text === code || (await getData('tenant')) === TenantID.PLOME ? text : code
}
