const MASK = '***'
const secretNames = 'password|currentPassword|newPassword|code'
const secretName = new RegExp(`^(${secretNames})$`, 'i')
const isSecretName = (name: string) => secretName.test(name)

// A name, maybe in quotes or escaped quotes, then ":" or "=", then a quoted text or everything up to a separator.
const namedSecret = new RegExp(
  `(?<![\\w-])((?:${secretNames})(?:\\\\*["'])?\\s*[:=]\\s*)(?:"(?:\\\\.|[^"\\\\])*"?|'[^']*'?|\\\\+"(?:\\\\.|[^"\\\\])*|[^&,;\\s}\\]]+)`,
  'gi',
)

// Most bodies are stock and need not be taken apart. A backslash may begin an escape that hides a name.
const mayHoldSecret = new RegExp(`${secretNames}|authorization|token=|bearer|\\\\`, 'i')

/** Tokens as they stand in addresses, cookies and headers. */
const maskTokens = (text: string) =>
  text
    .replace(/(authorization(?:=|%3D))[^&#\s"'\\]*/gi, `$1${MASK}`)
    .replace(/(^|[;,\s])(token=)[^;]*/gi, `$1$2${MASK}`)
    .replace(/\b(Bearer\s+)[^\s"'\\]+/gi, `$1${MASK}`)

function maskValue(value: unknown): unknown {
  if (typeof value === 'string') return maskBody(value)
  if (Array.isArray(value)) return value.map(maskValue)
  if (value === null || typeof value !== 'object') return value
  return Object.fromEntries(
    Object.entries(value).map(([name, inner]) => [
      name,
      isSecretName(name) && inner !== null && inner !== '' ? MASK : maskValue(inner),
    ]),
  )
}

/** Masks passwords, codes and tokens in a body: JSON at any depth, JSON within texts, forms and plain text. */
export function maskBody(body: string): string {
  if (!mayHoldSecret.test(body)) return body
  if (/^\s*[[{]/.test(body)) {
    try {
      return JSON.stringify(maskValue(JSON.parse(body)))
    } catch {
      // Cut short or not JSON after all: the names are looked for in the text.
    }
  }
  return maskTokens(body).replace(namedSecret, `$1${MASK}`)
}

export const maskUrl = maskTokens

export const maskHeaders = (headers: Record<string, string>): Record<string, string> =>
  Object.fromEntries(
    Object.entries(headers).map(([name, value]) => [
      name,
      name.toLowerCase() === 'authorization' ? MASK : maskTokens(value),
    ]),
  )

export const maskField = (name: string, value: string) => (isSecretName(name) ? MASK : maskBody(value))
