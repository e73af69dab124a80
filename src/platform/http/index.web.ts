import type { AppendPhoto, ForgetCookies } from './types'

export { requestLog } from './requestLog'
export { replyCookie, send } from './send'

/** The browser's photo picker gives photos as data URIs. */
export const appendPhoto: AppendPhoto = (form, field, { uri, type, name }) => {
  const bytes = Uint8Array.from(atob(uri.slice(uri.indexOf(',') + 1)), (character) => character.charCodeAt(0))
  form.append(field, new Blob([bytes], { type }), name)
}

export const forgetCookies: ForgetCookies = () => {
  // biome-ignore lint/suspicious/noDocumentCookie: the cookie store is missing on plain http, where the sandbox may run
  document.cookie = 'token=; Path=/; Max-Age=0'
}
