import { useEffect } from 'react'
import { globalIntl } from '@/i18n'
import { showAlert } from '@/platform/alert/dialogs'
import { store } from '@/store'
import { getUnfinishedMoves } from '@/store/halfDone'
import { messages } from './messages'

/** Says after a start or a sign-in what this user's last session has left between two places. */
export function useInterruptedMoves() {
  useEffect(() => {
    const moves = getUnfinishedMoves(store.getState())
    if (!moves.length) return
    const lines = moves.map(
      ([, { entry, from }]) => `${entry.quantityChange} × ${entry.name || entry.tag} (${from.locationName || '–'})`,
    )
    showAlert({
      title: globalIntl.formatMessage(messages.moveInterrupted),
      message: [globalIntl.formatMessage(messages.unitsOnTheirWay), ...lines].join('\n'),
    })
  }, [])
}
