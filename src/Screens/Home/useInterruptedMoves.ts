import { useEffect } from 'react'
import { showAlert } from '@/dialogs'
import { globalIntl } from '@/i18n'
import { store } from '@/store'
import { getUnfinishedMoves, toRoadText } from '@/store/halfDone'
import { messages } from './messages'

/** Says after a start or a sign-in what this user's last session has left between two places. */
export function useInterruptedMoves() {
  useEffect(() => {
    const moves = getUnfinishedMoves(store.getState())
    if (!moves.length) return
    const lines = moves.map(
      ([, { entry, from, to }]) => `${entry.quantityChange} × ${entry.name || entry.tag} (${toRoadText(from, to)})`,
    )
    showAlert({
      title: globalIntl.formatMessage(messages.moveInterrupted),
      message: [globalIntl.formatMessage(messages.unitsOnTheirWay), ...lines].join('\n'),
    })
  }, [])
}
