import { useEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react'
import { useIntl } from 'react-intl'
import { getErrorText } from '@/api/errors'
import { getFlowOrderEntries } from '@/api/flows'
import { getProducts } from '@/api/items'
import { throwRefusal } from '@/api/throwRefusal'
import { useReload } from '@/Components/useReload'
import type { FlowOrderItem, FlowScanPayload } from '@/constants'
import { createUuid } from '@/platform/device'
import { createListeners } from '@/platform/listeners'
import { toast } from '@/platform/toast'
import { createTurns } from '@/platform/turns'
import { store, useAppSelector } from '@/store'
import { guardRequest } from '@/store/guardRequest'
import { useEvent } from '@/utils/useEvent'
import { usePause } from '@/utils/usePause'
import { loadOrder } from '../loadOrder'
import { messages } from './messages'
import { countDelivered, getQueuedScans, type StepAddress } from './queuedWork'
import { type SkuProduct, StepLedger } from './StepLedger'
import type { Step } from './useStep'

const ENTRIES_PAUSE_MS = 600

const createStepCalls = () => ({
  underWay: new Set<FlowScanPayload>(),
  /** Each tells whether it left the user nothing to see to. */
  sends: new Set<Promise<boolean>>(),
  /** for a call that has outlived its screen: one that shows the step by now loads it anew */
  ended: createListeners(),
})

/** By step: its add calls outlive the screen that made them, and the next screen has to reckon with them. */
const callsOfSteps = new Map<string, ReturnType<typeof createStepCalls>>()

function getStepCalls({ flowId, orderId, stepKey }: StepAddress) {
  const key = JSON.stringify([flowId, orderId, stepKey])
  const calls = callsOfSteps.get(key) ?? createStepCalls()
  callsOfSteps.set(key, calls)
  return calls
}

/** Nothing when they could not be loaded: those on screen stay. */
async function fetchEntries({ flowId, orderId, stepKey }: StepAddress) {
  try {
    const query = { limit: 1000, offset: 0, sort: 'createDate', order: -1, filters: { orderId, stepKey } }
    const answer = await guardRequest(() => getFlowOrderEntries(flowId, orderId, query))
    throwRefusal(answer)
    return answer?.content ?? []
  } catch (error) {
    console.log('Error fetching all entries:', error)
    return undefined
  }
}

/** The order on screen, and the ways in which it is brought up to date. */
export function useStepOrder({ order, address, recordedSettings }: Step) {
  const { formatMessage } = useIntl()
  const getQueued = () => getQueuedScans(store.getState().backgroundSync, address)
  const [calls] = useState(() => getStepCalls(address))
  // The opener's order serves until the first load: a scan may come before that, and without a connection none comes.
  const [ledger] = useState(() => {
    const opened = new StepLedger(order, address.stepKey, createUuid, calls.underWay)
    opened.load({ queued: getQueued() })
    return opened
  })
  useSyncExternalStore(ledger.subscribe, () => ledger.version)
  // Loads and add calls take turns, so that no answer is older than the one before it or holds a scan still under way.
  const [inTurn] = useState(createTurns)

  const isInDoubt = useRef(false)

  async function load() {
    const entriesCall = fetchEntries(address)
    try {
      const fresh = await guardRequest(() => loadOrder(address.flowId, address.orderId))
      const entries = await entriesCall
      ledger.load({ order: fresh, entries, queued: getQueued() })
      if (entries) isInDoubt.current = false
    } catch (error) {
      ledger.load({ entries: await entriesCall })
      throw error
    }
  }
  const reload = useReload(() => inTurn(load))
  const refresh = useEvent(() => {
    reload().catch((error) => toast.error(formatMessage(messages.somethingWentWrong), getErrorText(error)))
  })
  const entriesPause = usePause(
    () => inTurn(async () => ledger.load({ entries: await fetchEntries(address) })),
    ENTRIES_PAUSE_MS,
  )

  const delivered = useAppSelector((state) => countDelivered(state, address))
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are the reasons to load
  useEffect(refresh, [order, delivered])
  useEffect(() => calls.ended.add(refresh), [calls, refresh])

  const lines = ledger.order.orderItems
  const allowsSameSku = !!recordedSettings.allowMultipleProductsWithSameSKU
  const skuMatchMode = useMemo(
    () => allowsSameSku && lines.some((line) => !line.inventoryDetails?.tag),
    [allowsSameSku, lines],
  )
  useSkuProducts(ledger, lines, skuMatchMode)

  return {
    ...{ ledger, calls, inTurn, reload, refresh, skuMatchMode },
    refetchEntriesSoon: entriesPause.start,
    /** After a call that failed: only its reply may be lost, and the order shows what it did. */
    doubt() {
      isInDoubt.current = true
      reload().catch(() => {}) // the failure of the call itself is told
    },
    /** Within a turn, before more is booked. Throws for as long as the order can't be had. */
    async clearDoubt() {
      if (isInDoubt.current) await load()
    },
  }
}

export type StepOrder = ReturnType<typeof useStepOrder>

/** Finds the products that may stand for the lines which name only a SKU. */
function useSkuProducts(ledger: StepLedger, lines: FlowOrderItem[], isOn: boolean) {
  const known = useRef(new Set<string>())
  useEffect(() => {
    if (!isOn) return
    let isLatest = true
    const skus = new Set(lines.map((line) => !line.inventoryDetails?.tag && line.originalInventoryDetails?.sku))
    // An answer holds one page: the SKUs that it had no room for are asked next.
    async function lookUp() {
      const wanted = [...skus].filter((sku) => !!sku && !known.current.has(sku))
      if (!wanted.length) return
      const { data } = await getProducts({ filters: JSON.stringify({ _sku: wanted }) })
      const products = (data as SkuProduct[]).filter(({ _sku }) => wanted.includes(_sku ?? ''))
      if (!isLatest || !products.length) return
      for (const { _sku = '' } of products) known.current.add(_sku)
      ledger.addProducts(products)
      await lookUp()
    }
    lookUp().catch((error) => console.log('[useSkuProducts]', error))
    return () => {
      isLatest = false
    }
  }, [ledger, lines, isOn])
}
