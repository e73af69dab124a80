import { useMemo, useRef } from 'react'
import useWebSocket from 'react-use-websocket'
import { getWebsocketUrlOrderDetails } from '@/api/environments'
import type { OrderDetailsUpdate } from '@/constants'

const FIRST_RETRY_MS = 1000
const LONGEST_RETRY_MS = 15_000

function readUpdate(text: string): OrderDetailsUpdate | undefined {
  try {
    const { type, itemId, filledQuantity } = JSON.parse(text)
    if (type === 'add' && Number.isFinite(filledQuantity)) return { type, itemId, filledQuantity }
  } catch {
    // Not meant for the app, like the messages of other types.
  }
  return undefined
}

/**
 * Tells of every change of an order's lines, by any device, for as long as the screen is mounted. Changes made while the
 * connection is down are never told: `onGap` is called when it goes, and again when it is back.
 */
export function useOrderUpdates(
  orderId: string,
  onUpdate?: (update: OrderDetailsUpdate) => void,
  onGap?: (isOver: boolean) => void,
) {
  const getUrl = useMemo(() => getWebsocketUrlOrderDetails(orderId), [orderId])
  const isDown = useRef(false)
  useWebSocket(getUrl, {
    // Each message is handed on as it comes. Kept as state, a burst would leave only its last, and redraw the screen.
    onMessage: ({ data }) => {
      const update = readUpdate(data)
      if (update) onUpdate?.(update)
    },
    filter: () => false,
    onOpen: () => {
      if (isDown.current) onGap?.(true)
      isDown.current = false
    },
    onClose: () => {
      isDown.current = true
      onGap?.(false)
    },
    // The event names the address, and the address holds the session token.
    onError: () => console.log('[liveUpdates] the connection failed'),
    shouldReconnect: () => true,
    reconnectAttempts: Number.POSITIVE_INFINITY,
    reconnectInterval: (attempt) => Math.min(FIRST_RETRY_MS * 2 ** attempt, LONGEST_RETRY_MS),
  })
}
