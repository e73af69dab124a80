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
  const [pending] = useState(() => new Set<PendingExtra>())

  async function ask(tags: PendingExtra[]): Promise<ExtraAnswer[]> {
    if (!isTidMode) {
      const items = requireAnswer(await getItemDetailsByTags(tags))
      return tags.map((tag, index) => ({ tag, item: items[index] }))
    }
    const items = tags.map((tid) => ({ product: { tid }, productBarCode: '' }))
    const { responses } = requireAnswer(await getVariantDetailsForStockCheck(flowId, jobId, { items }))
    return tags.map((tag, index) => {
      const result = responses?.[index]?.result
      return { tag, item: result?.inventoryItem, product: result?.product }
    })
  }

  const fetchDetailsForExtraItems = useReload(async () => {
    const tags = [...pending]
    pending.clear()
    if (!tags.length) return
    // Without an answer they stay extras without an item: still counted, and sent by their tags.
    const answers = await ask(tags).catch((error) => {
      tellFailedLookup(error)
      return tags.map((tag) => ({ tag }))
    })
    await resolveExtras(answers, isTidMode)
    onResolved()
  })

  return (extras: PendingExtra[]) => {
    for (const extra of extras) pending.add(extra)
    fetchDetailsForExtraItems().catch((error) => console.log('[fetchDetailsForExtraItems]', error))
  }
}
