import { useState } from 'react'
import { useIntl } from 'react-intl'
import { navigateTo } from '@/navigation/navigate'
import { showAlert } from '@/platform/alert/dialogs'
import { resolveLocation } from '@/scanning/resolveLocation'
import { useEvent } from '@/utils/useEvent'
import { type BatchProcess, toLocationStep } from './batchProcess'
import { messages } from './messages'
import { markMoving, moveEntries } from './moveEntries'
import type { ScanEntry } from './scanEntry'
import type { ScanList } from './useScanList'
import type { ScanLocation } from './useScanLocation'

interface Options {
  list: ScanList
  process: BatchProcess
  location: ScanLocation
  getDefaultLocationId: () => Promise<string | undefined>
  goBack: () => void
}

/** The end of a move from A to B: the user picks B, and every entry goes there. */
export function useMoveToLocation({ list, process, location, getDefaultLocationId, goBack }: Options) {
  const { formatMessage } = useIntl()
  const { getList, dispatch } = list
  const [isMoving, setIsMoving] = useState(false)

  const findId = async ({ id, name }: ScanLocation) => id || (name && (await resolveLocation(name))._id) || undefined

  async function moveTo(target: ScanLocation) {
    const targetId = await findId(target)
    if (!targetId) throw new Error('A move without a target')
    const sourceId = (await findId(location)) ?? (await getDefaultLocationId())
    dispatch({ type: 'REPLACE_ALL', items: markMoving(getList().items) })
    const outcomes = await moveEntries(getList().items, { sourceId, sourceName: location.name, targetId })
    const moveError = formatMessage(messages.moveFailed, { location: target.name })
    const toListed = (entry: ScanEntry) => (entry.success ? entry : { ...entry, moveError })
    // At once, not with the alert's button: a moved entry must never be moved again.
    const items = getList().items.flatMap((entry) => outcomes.get(entry)?.map(toListed) ?? [entry])
    dispatch({ type: 'REPLACE_ALL', items })
    return [...outcomes.values()].flat()
  }

  const moveToLocationSuccess = useEvent(async (target: ScanLocation) => {
    const title = formatMessage(messages.attention)
    setIsMoving(true)
    try {
      const moved = await moveTo(target)
      const isDone = moved.every(({ success }) => success)
      if (moved.length) {
        showAlert({
          title,
          message: formatMessage(isDone ? messages.moved : messages.moveFailed, { location: target.name }),
          // What was scanned meanwhile, also beneath this alert, keeps the screen open.
          onSuccessPress: () => getList().items.every(({ success }) => success) && goBack(),
        })
      }
    } catch (error) {
      console.log('[moveToLocationSuccess]', error)
      showAlert({ title, message: formatMessage(messages.unableToSubmit) })
    }
    setIsMoving(false)
  })

  function handleMoveToLocation() {
    navigateTo('Location', {
      ...toLocationStep(process),
      toLocation: true,
      onLocationConfirm: moveToLocationSuccess,
    })
  }

  return { isMoving, handleMoveToLocation }
}
