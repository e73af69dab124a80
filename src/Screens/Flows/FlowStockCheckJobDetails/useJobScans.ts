import { useEffect, useRef } from 'react'
import { useIntl } from 'react-intl'
import type { Gs1Fields } from '@/constants'
import { MultipleBarcodeHandler } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import { toast } from '@/platform/toast'
import { offerReaderSettings } from '@/scanning/askForReader'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { chooseValue } from '@/scanning/chooseValue'
import { decodeGs1 } from '@/scanning/codes/decodeBarcode'
import { useScanQueue } from '@/scanning/useScanQueue'
import { useTagReader } from '@/scanning/useTagReader'
import { useEvent } from '@/utils/useEvent'
import type { Count, FlowJobScan } from './count'
import { messages } from './messages'

/** The lists are read after each run: often enough to move while a pallet is read, and not so often as to slow it. */
const SCANS_PER_RUN = 1000
const CODE_SCREEN = { title: 'flow', name: 'Flow11', isBatch: true, captureLocation: true, processId: '' }

/** Brings the scans of all five sources to the count: in their order, and those that have gathered in one run. */
export function useJobScans(count: Count) {
  const { formatMessage } = useIntl()
  const waiting = useRef<FlowJobScan[]>([])
  const reads = useRef<FlowJobScan[]>([])
  const isClosed = useRef(false)
  const refused = useRef<FlowJobScan[]>([])
  const running = useRef<Promise<void>>(undefined)

  const takeRun = useEvent(async () => {
    const scans = waiting.current.splice(0, SCANS_PER_RUN)
    try {
      if (scans.length) await count.take(scans)
    } catch (error) {
      // None of them was counted, and the user is told: the reader must report them again.
      reader.forgetSomeTags(scans.map((scan) => scan.parsedGs1Fields))
      throw error
    }
  })
  const runs = useScanQueue<void>(
    async () => {
      if (isClosed.current) return
      running.current = takeRun()
      if (waiting.current.length) runs.add()
      await running.current.finally(() => {
        running.current = undefined
      })
    },
    { isHeld: count.status !== 'ready' },
  )

  const handleScan = useEvent((scans: FlowJobScan[]) => {
    if (isClosed.current) {
      refused.current.push(...scans)
      return toast.error(formatMessage(messages.scanNotCounted))
    }
    const isRunDue = waiting.current.length > 0
    for (const scan of scans) if (scan.tag) waiting.current.push(scan)
    if (!isRunDue) runs.add()
  })
  const takeDecoded = (tag: string, fields: Gs1Fields) => handleScan([{ tag, parsedGs1Fields: { ...fields } }])
  const takeCode = (scanned: string) => {
    const { code, gs1Fields } = decodeGs1(scanned)
    takeDecoded(code, gs1Fields)
  }

  const choices = useScanQueue(async (code) => {
    const value = await chooseValue(code)
    if (value) takeCode(value)
  })
  useBarcodeScanner(
    (code) => (MultipleBarcodeHandler.checkBarcodeMultiple(code) ? choices.add(code) : takeCode(code)),
    {
      isList: true,
    },
  )

  const reader = useTagReader({
    processName: 'stock-check',
    onReads: (fresh) => {
      reads.current.push(...fresh)
      handleScan(fresh)
    },
    onNoReader: offerReaderSettings,
    onToggleFailure: (text) => alert(text || formatMessage(messages.somethingWentWrongLower)),
  })
  const { returnToBarcodes, forgetTags } = reader
  useEffect(() => {
    void returnToBarcodes()
    forgetTags()
  }, [returnToBarcodes, forgetTags])

  async function takeWaiting() {
    isClosed.current = true
    await running.current
    // Not through the queue, which stops with the session: what the user has submitted is still handed over.
    while (waiting.current.length) await takeRun()
  }

  return {
    reader,
    /** Whether there are scans that the count does not show yet. */
    areWaiting: () => !!running.current || waiting.current.length > 0,
    openManualEntry: () => navigateTo('ManualScan', { ...CODE_SCREEN, customOnSubmitHandler: takeDecoded }),
    openCamera: () => navigateTo('CameraScan', { ...CODE_SCREEN, customOnScanHandler: takeDecoded }),
    /** Counts every scan that waits, or fails. Later ones are refused: they may well be the next location's label. */
    async close() {
      await choices.whenIdle()
      await takeWaiting()
    },
    /** The same without the codes that wait for a choice: nobody makes it once the session has ended. */
    takeWaiting,
    open() {
      isClosed.current = false
      // Where the count goes on, since it could not be submitted, their tags are read again.
      reader.forgetSomeTags(refused.current.splice(0).map((scan) => scan.parsedGs1Fields))
      runs.add()
    },
    /** Drops the scans that wait, and lets every tag be read again. */
    discard() {
      waiting.current = []
      reads.current = []
      forgetTags()
    },
    /** Lets the tags of deleted units be read again. */
    freeTags(isDeleted: (read: FlowJobScan) => boolean) {
      const freed = reads.current.filter(isDeleted)
      reads.current = reads.current.filter((read) => !isDeleted(read))
      reader.forgetSomeTags(freed.map(({ parsedGs1Fields }) => parsedGs1Fields))
    },
  }
}

export type JobScans = ReturnType<typeof useJobScans>
