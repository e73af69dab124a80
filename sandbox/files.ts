/*
 * Reads files from a folder and turns them into replies with a content type and caching headers.
 * `serveApp` builds on `serveFile`, whose undefined means that nothing could be read, and decides
 * what the browser gets instead. Packed copies stay in a map that all requests share.
 */
import { readFile } from 'node:fs/promises'
import { extname, join, normalize } from 'node:path'
import { promisify } from 'node:util'
import { gzip } from 'node:zlib'
import { Reply } from './router'

const CONTENT_TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.wasm': 'application/wasm',
  '.ttf': 'font/ttf',
  '.otf': 'font/otf',
  '.woff2': 'font/woff2',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
}

const WORTH_PACKING = ['.js', '.wasm', '.ttf']
const packedFiles = new Map<string, Buffer>()

async function readPacked(file: string) {
  // Stored only once reading and packing have succeeded, so a missing file leaves no entry behind.
  if (!packedFiles.has(file)) packedFiles.set(file, await promisify(gzip)(await readFile(file)))
  return packedFiles.get(file)
}

/** A file of a folder, or undefined. A name that holds a hash of the content never changes, so it is packed once. */
export async function serveFile(folder: string, path: string, acceptEncoding = ''): Promise<Reply | undefined> {
  // With the slash in front, `..` steps end at the root: `../../a.js` becomes `/a.js`. A broken
  // escape throws outside the `try`, so the caller gets a URIError and not undefined.
  const relative = normalize(`/${decodeURIComponent(path)}`)
  const isHashed = /[.-][0-9a-f]{20,}\./.test(relative)
  const isPacked = isHashed && WORTH_PACKING.includes(extname(relative)) && /\bgzip\b/.test(acceptEncoding)
  try {
    const content = await (isPacked ? readPacked : readFile)(join(folder, relative))
    // `vary` repeats Origin because setting a header replaces the value that `allowBrowsers` gave
    // it.
    return new Reply(200, content, {
      contentType: CONTENT_TYPES[extname(relative)] ?? 'application/octet-stream',
      headers: {
        'cache-control': isHashed ? 'public, max-age=31536000, immutable' : 'no-cache',
        ...(isPacked && { 'content-encoding': 'gzip', vary: 'Origin, Accept-Encoding' }),
      },
    })
  } catch {
    return undefined
  }
}

/** The built browser app; an address that is no file belongs to the app's own navigation. */
export async function serveApp(folder: string, path: string, acceptEncoding?: string): Promise<Reply> {
  const file = path && (await serveFile(folder, path, acceptEncoding))
  if (file) return file
  // An extension means that a file was wanted: `old.js` gets 404, while `orders/12` gets the start
  // page.
  if (extname(path)) return new Reply(404, 'File not found')
  return (
    (await serveFile(folder, 'index.html')) ??
    new Reply(404, 'The browser app is not built yet. Run "node scripts/build.mjs web" and load this page again.')
  )
}
