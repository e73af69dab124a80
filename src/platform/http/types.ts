import type { PhotoFile } from '@/constants'

export type HttpRequest = {
  method?: string
  headers?: Record<string, string>
  body?: string | FormData
  credentials?: 'omit' | 'same-origin' | 'include'
  signal?: AbortSignal | null
}

export type HttpReply = {
  status: number
  /** The status is 200 to 299. */
  ok: boolean
  /** By name in lower case. */
  headers: Record<string, string>
  body: string
}

/** How long a reply is waited for. */
export const TIME_LIMIT_MS = 120_000

/** The request never left the device, so nobody has carried it out. */
export class UnsentError extends Error {}

/** Called before a booking is sent. The function tells of its failure whether it surely never left the device. */
export type WatchSending = () => (error: Error) => boolean

/**
 * Sends a request and records it in the request log. Fails only when no whole reply came in time; with an `UnsentError`
 * when that is certain.
 */
export type Send = (url: string, request?: HttpRequest) => Promise<HttpReply>
/** The value of a cookie that the reply sets, maybe the empty text; undefined when it sets none of that name. */
export type ReplyCookie = (reply: HttpReply, name: string) => string | undefined
/** Removes the session's cookie from the HTTP client, which keeps one beside the token that the app stores. */
export type ForgetCookies = () => void
/** Puts a picked photo into a multipart form. */
export type AppendPhoto = (form: FormData, field: string, photo: PhotoFile) => void

/** Secrets are masked in every part of it. */
export type LoggedRequest = {
  id: number
  /** Milliseconds since the epoch. */
  startedAt: number
  /** Missing while the reply is awaited. */
  durationMs?: number
  method: string
  url: string
  requestHeaders: Record<string, string>
  requestBody?: string
  status?: number
  responseHeaders?: Record<string, string>
  responseBody?: string
  /** Why there was no reply. */
  error?: string
}

export type RequestLog = {
  /** Newest first. The same list until something changes, so it can feed `useSyncExternalStore`. */
  getEntries(): readonly LoggedRequest[]
  subscribe(listener: () => void): () => void
  isPaused(): boolean
  setPaused(isPaused: boolean): void
  clear(): void
  /** The whole log as text, to share. */
  toText(): string
}
