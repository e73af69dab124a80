import { useEffect, useRef } from 'react'
import type { Gs1Fields } from '@/constants'
import { alertReaderFailure, offerReaderSettings } from '@/scanning/askForReader'
import { chooseValue } from '@/scanning/chooseValue'
import { useTagReader } from '@/scanning/useTagReader'
import { useBusy } from '@/utils/useBusy'

type Tag = Pick<Gs1Fields, 'epc' | 'tid'>

/** Reads one RFID tag for the form; the user chooses when the reader has seen several. */
export function useTagFill(onTag: (tag: Tag) => void) {
  const seen = useRef(new Map<string, Tag>())
  // The reader goes on while the user chooses. What it reads meanwhile comes after the answer, and would ask anew.
  const isChosen = useRef(false)
  const [, whileToggling] = useBusy()

  async function take(reads: Tag[]) {
    if (isChosen.current) return
    for (const { epc, tid } of reads) {
      // A reader that is set to EPCs reports no TID.
      const key = tid || epc
      if (key && !seen.current.has(key)) seen.current.set(key, { epc, tid })
    }
    const tag = seen.current.get((await chooseValue([...seen.current.keys()].join(','))) ?? '')
    if (!tag) return
    isChosen.current = seen.current.size > 1
    onTag(tag)
    await stopReading().catch((error) => console.log('[useTagFill]', error))
    await returnToBarcodes()
  }

  const { isReading, toggleReader, stopReading, returnToBarcodes, forgetTags } = useTagReader({
    onReads: (reads) => take(reads.map(({ epc, parsedGs1Fields }) => ({ epc, ...parsedGs1Fields }))),
    onStart: () => {
      isChosen.current = false
      forgetTags() // a tag whose numbers were cleared from the form can be read again
    },
    onNoReader: offerReaderSettings,
    onToggleFailure: alertReaderFailure,
  })
  useEffect(forgetTags, [forgetTags])

  const toggleReading = () => whileToggling(toggleReader)

  return { isReading, toggleReading }
}
