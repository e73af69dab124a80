import { readFile } from 'node:fs/promises'
import { extname, join, normalize } from 'node:path'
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

/** A file of a folder, or undefined. A name that holds a hash of the content never changes. */
export async function serveFile(folder: string, path: string): Promise<Reply | undefined> {
  const relative = normalize(`/${decodeURIComponent(path)}`)
  try {
    const content = await readFile(join(folder, relative))
    const isHashed = /[.-][0-9a-f]{20,}\./.test(relative)
    return new Reply(200, content, {
      contentType: CONTENT_TYPES[extname(relative)] ?? 'application/octet-stream',
      headers: { 'cache-control': isHashed ? 'public, max-age=31536000, immutable' : 'no-cache' },
    })
  } catch {
    return undefined
  }
}

/** The built browser app; an address that is no file belongs to the app's own navigation. */
export async function serveApp(folder: string, path: string): Promise<Reply> {
  const file = path && (await serveFile(folder, path))
  if (file) return file
  if (extname(path)) return new Reply(404, 'File not found')
  return (
    (await serveFile(folder, 'index.html')) ??
    new Reply(404, 'The browser app is not built yet. Run "node scripts/build.mjs web" and load this page again.')
  )
}
