/*
 * Turns the body of an incoming request into the value a handler reads: parsed JSON, plain text,
 * the fields of a form, or undefined when it is empty. The bytes are gathered first, and the
 * content type then decides how they are read. Whatever can't be read is thrown as a refusal.
 */
import type { IncomingMessage } from 'node:http'
import { refuse } from './router'

export interface Upload {
  name: string
  type: string
  content: Buffer
}

const MAX_BODY_BYTES = 50_000_000

async function readAll(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = []
  let length = 0
  for await (const part of request) {
    length += part.length
    // Checked as the bytes arrive, so an oversized body is refused before it is held in full.
    if (length > MAX_BODY_BYTES) throw refuse('Request too large', 413)
    parts.push(part)
  }
  return Buffer.concat(parts)
}

/** The fields of a form; a file becomes an `Upload`. Some clients leave the boundary out of the header. */
function parseMultipart(content: Buffer, contentType: string): Record<string, string | Upload> {
  // Latin-1 maps each byte to one character and back, so files survive the splitting; names and
  // text values are decoded as UTF-8 afterwards.
  const text = content.toString('latin1')
  const named = /boundary="?([^";]+)"?/.exec(contentType)?.[1]
  const boundary = named ? `--${named}` : text.slice(0, text.indexOf('\r\n'))
  if (!boundary.startsWith('--')) throw refuse('The form has no boundary')
  const fields: Record<string, string | Upload> = {}
  for (const part of text.split(boundary).slice(1, -1)) {
    const end = part.indexOf('\r\n\r\n')
    const head = Buffer.from(part.slice(0, end), 'latin1').toString('utf8')
    // Skips the four characters of the blank line and drops the line break before the next
    // boundary.
    const value = Buffer.from(part.slice(end + 4, -2), 'latin1')
    const name = /[; ]name="([^"]*)"/i.exec(head)?.[1]
    const fileName = /filename="([^"]*)"/i.exec(head)?.[1]
    if (!name) continue
    const type = /content-type: *([^\r\n]+)/i.exec(head)?.[1] ?? 'application/octet-stream'
    fields[name] = fileName === undefined ? value.toString('utf8') : { name: fileName, type, content: value }
  }
  return fields
}

export async function readBody(request: IncomingMessage): Promise<unknown> {
  const content = await readAll(request)
  const contentType = request.headers['content-type'] ?? ''
  if (!content.length) return undefined
  if (contentType.startsWith('multipart/form-data')) return parseMultipart(content, contentType)
  const text = content.toString('utf8')
  if (!contentType.includes('json')) return text
  try {
    return JSON.parse(text)
  } catch {
    throw refuse('The request holds no valid JSON')
  }
}
