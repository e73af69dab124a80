/*
 * Opens addresses in a new tab, and turns a shared text into a download.
 */
import type { OpenUrl, ShareText } from './types'

export const openUrl: OpenUrl = async (url) => {
  window.open(url, '_blank', 'noopener')
}

export const shareText: ShareText = async (title, text) => {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(new Blob([text], { type: 'text/plain' }))
  link.download = `${title}.txt`
  link.click()
  // Freed at once, the address could be gone before the browser has read the text.
  setTimeout(() => URL.revokeObjectURL(link.href), 10_000)
}
