import { type ReactNode, useEffect, useState } from 'react'
import { Provider } from 'react-redux'
import { iconFontMap } from '@/Components/Icon/Icon'
import { loadFonts } from '@/platform/fonts'
import { persistor, store } from '@/store'
import { dropForeignSession } from '@/store/auth'
import { fontMap } from '@/theme/fonts'
import { signOutIfAway } from './restoreCheck'

const FONT_LIMIT_MS = 1500

const fonts = Promise.race([
  loadFonts({ ...fontMap, ...iconFontMap }),
  new Promise((resolve) => setTimeout(resolve, FONT_LIMIT_MS)),
])

async function prepare() {
  await persistor.restored
  await store.dispatch(dropForeignSession())
  await signOutIfAway(store)
  await fonts
}

/** Draws nothing until the saved state is back, so that the first screen is already the right one. */
export function StoreGate({ children }: { children: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false)
  useEffect(() => {
    void prepare().then(() => setIsOpen(true))
  }, [])
  return <Provider store={store}>{isOpen && children}</Provider>
}
