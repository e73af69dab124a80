import { useEffect, useRef, useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { wasWorkGivenUp } from '@/api/session'
import { useConfirm } from '@/Components/useConfirm'
import { useUnsentScans } from '@/Components/useUnsentScans'
import { showAlert, toParagraphs } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { onQuestionsAnswered } from '@/platform/alert/questions'
import { resolveLocation } from '@/scanning/resolveLocation'
import { toRoadText } from '@/store/halfDone'
import { useHandOver } from '@/store/handOver'
import { useEvent } from '@/utils/useEvent'
import { type BatchProcess, toLocationStep } from './batchProcess'
import { messages } from './messages'
import { markMoving, moveEntries } from './moveEntries'
import { forgetMove, readLooseEnds } from './moveNotes'
import { isHalfMoved, type ScanEntry } from './scanEntry'
import type { ScanGate } from './scanGate'
import type { ScanList } from './useScanList'
import type { ScanLocation } from './useScanLocation'

interface Options {
  list: ScanList
  gate: ScanGate
  process: BatchProcess
  location: ScanLocation
  getDefaultLocationId: () => Promise<string | undefined>
  goBack: () => void
  /** Names what the list still holds when the session has ended. */
  tellCutOff: () => void
}

/** The end of a move from A to B: the user picks B, and every entry goes there. */
export function useMoveToLocation(options: Options) {
  const { list, gate, process, location, getDefaultLocationId, goBack, tellCutOff } = options
  const { formatMessage } = useIntl()
  const confirm = useConfirm()
  const { getList, dispatch } = list
  const [isMoving, setIsMoving] = useState(false)
  const { isSignedOut } = useHandOver()

  const findId = async ({ id, name }: ScanLocation) => id || (name && (await resolveLocation(name))._id) || undefined

  /** A sentence on the units of such entries; empty when there are none. */
  function tellOf(message: MessageDescriptor, isCounted: (entry: ScanEntry) => unknown) {
    const count = getList().items.reduce((sum, entry) => sum + (isCounted(entry) ? entry.quantityChange : 0), 0)
    return count ? formatMessage(message, { count }) : ''
  }
  const tellOfUnanswered = () => tellOf(messages.unansweredUnits, ({ isUnanswered }) => isUnanswered)

  /** What a failed move has left behind in the stock; empty when nothing. */
  const getLooseEnds = useEvent(() => toParagraphs(tellOf(messages.halfMovedUnits, isHalfMoved), tellOfUnanswered()))
  useUnsentScans(getLooseEnds)

  const unanswered = formatMessage(messages.moveUnanswered)

  // What an earlier list has begun to move stands first in the next one, wherever that starts from.
  const takeLooseEnds = useEvent(() => {
    const left = readLooseEnds().map((entry) => {
      const location = entry.takenOut?.locationName
      const state = entry.isUnanswered ? unanswered : formatMessage(messages.moveInterrupted, { location })
      return { ...entry, moveError: `${toRoadText(entry.movedFrom, entry.movedTo)}\n${state}` }
    })
    if (left.length) dispatch({ type: 'REPLACE_ALL', items: [...left, ...getList().items] })
  })
  useEffect(() => {
    if (process.isMove) takeLooseEnds()
  }, [process.isMove, takeLooseEnds])

  // A row that the user takes off the list is settled.
  const notedIds = useRef(new Set<string>())
  useEffect(() => {
    const listed = new Set(list.items.flatMap(({ moveId }) => moveId ?? []))
    for (const id of notedIds.current) if (!listed.has(id)) void forgetMove(id)
    notedIds.current = listed
  }, [list.items])

  async function moveTo(target: ScanLocation) {
    const targetId = await findId(target)
    if (!targetId) throw new Error('A move without a target')
    const sourceId = (await findId(location)) ?? (await getDefaultLocationId())
    // What was taken out already may well go back to where it came from.
    if (targetId === sourceId && !getList().items.some(({ takenOut }) => takenOut)) {
      const message = formatMessage(messages.moveToSamePlace, { location: target.name })
      showAlert({ title: formatMessage(messages.attention), message })
      return { moved: [], places: '' }
    }
    dispatch({ type: 'REPLACE_ALL', items: markMoving(getList().items) })
    const outcomes = await moveEntries(getList().items, {
      from: { locationId: sourceId ?? '', locationName: location.name },
      to: { locationId: targetId, locationName: target.name },
    })
    const getPlace = ({ movedTo }: ScanEntry) => movedTo?.locationName ?? target.name
    const toListed = (entry: ScanEntry, location: string) => {
      const moveError = entry.isUnanswered ? unanswered : formatMessage(messages.moveFailed, { location })
      return entry.success ? entry : { ...entry, moveError }
    }
    // At once, not with the alert's button: a moved entry must never be moved again.
    const items = getList().items.flatMap(
      (entry) => outcomes.get(entry)?.map((part) => toListed(part, getPlace(entry))) ?? [entry],
    )
    dispatch({ type: 'REPLACE_ALL', items })
    const places = new Set([...outcomes.keys()].map(getPlace))
    return { moved: [...outcomes.values()].flat(), places: [...places].join(', ') }
  }

  /** What was scanned meanwhile keeps the screen open. Beneath the alert it waits, and comes in a moment after the answer. */
  function leaveWhenMoved() {
    const stopListening = onQuestionsAnswered(() => {
      stopListening()
      if (!gate.hasScans() && getList().items.every(({ success }) => success)) goBack()
    })
  }

  const moveToLocationSuccess = useEvent(async (target: ScanLocation) => {
    const title = formatMessage(messages.attention)
    setIsMoving(true)
    try {
      const { moved, places } = await moveTo(target)
      const isDone = moved.every(({ success }) => success)
      if (moved.length) {
        showAlert({
          title,
          message: toParagraphs(
            formatMessage(isDone ? messages.moved : messages.moveFailed, { location: places }),
            getLooseEnds(),
          ),
          onSuccessPress: leaveWhenMoved,
        })
      }
    } catch (error) {
      console.log('[moveToLocationSuccess]', error)
      if (!isSignedOut()) showAlert({ title, message: formatMessage(messages.unableToSubmit) })
    }
    if (!isSignedOut()) return setIsMoving(false)
    // The screen goes with the session. It stays busy until then, so that this is told once.
    if (!wasWorkGivenUp()) tellCutOff()
  })

  function askForTarget() {
    const waiting = getList().items.filter(({ success }) => !success)
    const [left] = waiting
    // Nothing here would go to the place that the user names.
    if (left?.movedTo && waiting.every(({ movedTo }) => movedTo))
      return void moveToLocationSuccess({ id: left.movedTo.locationId, name: left.movedTo.locationName })
    navigateTo('Location', {
      ...toLocationStep(process, getList),
      toLocation: true,
      onLocationConfirm: moveToLocationSuccess,
    })
  }

  /** The calls of a move carry no key by which the service could know a repeat: only the user can tell. */
  function handleMoveToLocation() {
    const doubt = tellOfUnanswered()
    if (!doubt) return askForTarget()
    confirm({
      title: formatMessage(messages.attention),
      message: toParagraphs(doubt, formatMessage(messages.repeatMoveQuestion)),
      icon: 'triangle-alert',
      variant: 'destructive',
      confirmLabel: formatMessage(messages.repeat),
      cancelLabel: formatMessage(messages.cancel),
      onConfirm: askForTarget,
    })
  }

  return { isMoving, getLooseEnds, handleMoveToLocation }
}
