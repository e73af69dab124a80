import { useState } from 'react'
import { getVariantDetailsForStockCheck } from '@/api/flows'
import { getItemDetailsByTags } from '@/api/inventory'
import { useReload } from '@/Components/useReload'
import { type ExtraAnswer, resolveExtras } from '@/database/extras'
import type { PendingExtra } from '@/database/handleScanStockcheck'
import { requireAnswer, tellFailedLookup } from './serverFailures'

interface Options {
  flowId: string
  jobId: string
  isTidMode: boolean
  onResolved: () => void
}

/** Finds out what the extras of a count are: one request at a time, for all that have come up since the last one. */
export function useExtrasLookup({ flowId, jobId, isTidMode, onResolved }: Options) {
  const [pending] = useState(() => new Map<string, PendingExtra>())

  async function askForItems(extras: PendingExtra[]): Promise<ExtraAnswer[]> {
    const items = requireAnswer(await getItemDetailsByTags(extras.map(({ tag }) => tag)))
    return extras.map((extra, index) => ({ ...extra, item: items[index] }))
  }

  /** A reader may give the tags of many units one code: only its TID tells what a unit is. */
  async function askForUnits(extras: PendingExtra[]): Promise<ExtraAnswer[]> {
    const items = extras.map(({ tid = '' }) => ({ product: { tid }, productBarCode: '' }))
    const { responses } = requireAnswer(await getVariantDetailsForStockCheck(flowId, jobId, { items }))
    return extras.map((extra, index) => {
      const result = responses?.[index]?.result
      return { ...extra, item: result?.inventoryItem, product: result?.product }
    })
  }

  /** Without an answer they stay extras without an item: still counted, and sent by their tags. */
  const askOrGoOn = async (ask: typeof askForItems, extras: PendingExtra[]) =>
    extras.length
      ? ask(extras).catch((error) => {
          tellFailedLookup(error)
          return extras
        })
      : []

  const fetchDetailsForExtraItems = useReload(async () => {
    const extras = [...pending.values()]
    pending.clear()
    if (!extras.length) return
    const answers = await Promise.all([
      askOrGoOn(
        askForItems,
        extras.filter(({ tid }) => !tid),
      ),
      askOrGoOn(
        askForUnits,
        extras.filter(({ tid }) => tid),
      ),
    ])
    await resolveExtras(answers.flat(), isTidMode)
    onResolved()
  })

  return (extras: PendingExtra[]) => {
    for (const extra of extras) pending.set(extra.tid ?? extra.tag, extra)
    fetchDetailsForExtraItems().catch((error) => console.log('[fetchDetailsForExtraItems]', error))
  }
}
