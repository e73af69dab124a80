import { type ReactNode, useEffect, useState } from 'react'
import { Provider } from 'react-redux'
import { persistor, store } from '@/store'
import { dropForeignSession } from '@/store/auth'
import { fontsLoaded } from './headStart'
import { keepForOffline } from './keepForOffline'
import { signOutIfAway } from './restoreCheck'

async function prepare() {
  await persistor.restored
  await store.dispatch(dropForeignSession())
  await signOutIfAway(store)
  await fontsLoaded
}

/** Draws nothing until the saved state is back, so that the first screen is already the right one. */
export function StoreGate({ children }: { children: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false)
  useEffect(() => {
    void prepare().then(() => setIsOpen(true))
  }, [])
  useEffect(() => {
    if (isOpen) keepForOffline()
  }, [isOpen])
  return <Provider store={store}>{isOpen && children}</Provider>
}
