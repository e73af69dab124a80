import { useEffect } from 'react'
import { onNetworkChange } from '@/platform/network'
import { store } from '@/store'
import { getUnfinishedRecordings } from '@/store/halfDone'
import { settleMoves } from './recorder'

async function settleAllMoves() {
  const orderIds = new Set(getUnfinishedRecordings(store.getState()).map(({ orderId }) => orderId))
  for (const orderId of orderIds) await settleMoves(orderId)
}

/**
 * Makes up for the moves of this user's property that a killed app, the end of a session or a lost connection has left
 * undone: at once, and whenever the connection is back.
 */
export const useOwedMoves = () =>
  useEffect(() => onNetworkChange(({ isConnected }) => void (isConnected && settleAllMoves())), [])
