/*
 * Builds the HTTP replies that tests hand back; the JSON and page replies go through the text one,
 * which calls every status below 300 ok.
 */
import type { HttpReply } from '@/platform/http/types'

// What a test's stand-in for `send` answers.

export const textReply = (body: string, status = 200, type = 'text/plain'): HttpReply => ({
  status,
  ok: status < 300,
  headers: { 'content-type': type },
  body,
})

export const jsonReply = (body: unknown, status = 200) => textReply(JSON.stringify(body), status, 'application/json')

export const loginPage = textReply('<html><body>Sign in to the guest network</body></html>', 200, 'text/html')
