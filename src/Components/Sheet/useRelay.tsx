import { type ReactNode, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { createListeners } from '@/platform/listeners'

const Outlet = ({ watch, read }: { watch: (onChange: () => void) => () => void; read: () => ReactNode }) =>
  useSyncExternalStore(watch, read)

function createRelay(first: ReactNode) {
  let content = first
  const watchers = createListeners()
  return {
    outlet: <Outlet watch={watchers.add} read={() => content} />,
    send(next: ReactNode) {
      content = next
      watchers.tell()
    },
  }
}

/**
 * Gives an element that shows `content` and follows it at once, wherever it is drawn: a text field whose value comes late
 * loses keystrokes and its caret.
 */
export function useRelay(content: ReactNode) {
  const [relay] = useState(() => createRelay(content))
  useLayoutEffect(() => relay.send(content))
  return relay.outlet
}
