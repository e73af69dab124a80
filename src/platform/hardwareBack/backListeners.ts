/*
 * Keeps the back button's listeners in two lists, which are joined and reversed for asking:
 * overlays come first, and the newest first within each list.
 */
import type { OnBack } from './types'

const screens: (() => boolean)[] = []
const overlays: (() => boolean)[] = []

export const addBackListener: OnBack = (listener, { isOverlay = false } = {}) => {
  const list = isOverlay ? overlays : screens
  // A wrapper for each call, so a listener added twice has two entries and each remover takes out
  // its own.
  const entry = () => listener()
  list.push(entry)
  return () => {
    const index = list.indexOf(entry)
    if (index >= 0) list.splice(index, 1)
  }
}

/** Asks one after the other until one answers true. */
export const askBackListeners = () => [...screens, ...overlays].reverse().some((listener) => listener())
