import { useRef } from 'react'
import { getErrorText } from '@/api/errors'
import { saveStockCheckReadings } from '@/api/stockCheck'
import { isRefusal } from '@/api/throwRefusal'
import { showAlert, toParagraphs } from '@/dialogs'
import { globalIntl, storeMessages } from '@/i18n'
import { store } from '@/store'
import { useHandOver } from '@/store/handOver'
import { newId } from '@/store/newId'
import { syncOfflineData } from '@/store/offlineReplay'
import { messages } from './messages'
import { type CountedItems, countUnits, type Post, toPosts } from './posts'

/** What has gone out since the last count that got through whole. */
interface Unsettled {
  locationName?: string
  posts: Post[]
  hasLostUnits: boolean
}

const settled: Unsettled = { posts: [], hasLostUnits: false }

/** Sends the counts of a stock check so that no unit is booked twice, whatever fails and whatever changes meanwhile. */
export function useReadings(stockCheckId: string, location: { _id?: string; name?: string } = {}) {
  const { _id: locationId = '', name: locationName } = location
  const { offlineModeSaveStockCheckData, isSignedOut, unlessSignedOut } = useHandOver()
  const unsettled = useRef(settled)

  function plan(count: CountedItems, newKey: string) {
    const earlier = unsettled.current
    const isElsewhere = earlier.posts.length > 0 && earlier.locationName !== locationName
    const { posts, hasLostUnits } = toPosts(count, isElsewhere ? [] : earlier.posts, newKey)
    unsettled.current = { locationName, posts, hasLostUnits: earlier.hasLostUnits || hasLostUnits || isElsewhere }
    return posts
  }

  function settle() {
    const { formatMessage } = globalIntl
    if (unsettled.current.hasLostUnits)
      showAlert({ title: formatMessage(storeMessages.attention), message: formatMessage(messages.notTakenBack) })
    unsettled.current = settled
  }

  /** Under their keys: what has arrived already is not counted a second time. Tells whether all are stored. */
  async function handOver(posts: Post[]) {
    const stored = posts.map(({ key, items }) =>
      offlineModeSaveStockCheckData({
        id: key,
        stockCheckId,
        locationTag: locationName ?? '',
        items: items.map(({ tag, products }) => ({ tag, products })),
        stockCheckItemCount: countUnits(items),
      }),
    )
    settle()
    return (await Promise.all(stored)).every(Boolean)
  }

  return {
    /**
     * Throws what the user is to be told when the count has not got through. False when the session has ended
     * meanwhile: the count then waits for its owner.
     */
    async postReadings(count: CountedItems) {
      const place = locationName && !locationId ? { locationTag: locationName } : { locationId }
      const newKey = newId()
      const posts = plan(count, newKey)
      let sending = ''
      try {
        for (const [index, { key, items }] of posts.entries()) {
          sending = key
          const readings = { ...place, stockCheckItems: items }
          await unlessSignedOut(() => saveStockCheckReadings(stockCheckId, readings, { 'idempotency-key': key }))
          if (isSignedOut()) {
            await handOver(posts.slice(index))
            return false
          }
        }
      } catch (error) {
        // What was new, and was refused or never left, is surely not booked.
        if (isRefusal(error) || sending !== newKey) unsettled.current.posts = posts.filter(({ key }) => key !== newKey)
        if (isRefusal(error)) throw error
        throw new Error(toParagraphs(getErrorText(error), globalIntl.formatMessage(messages.unanswered)))
      }
      settle()
      return true
    },

    /** Keeps the count on the device until there is a connection. Tells whether it is stored, as `useHandOver` does. */
    async keepReadings(count: CountedItems) {
      const isStored = await handOver(plan(count, newId()))
      // The connection may have come back while Enter waited, and its replay has gone without this count.
      if (store.getState().application.connectivity) void store.dispatch(syncOfflineData())
      return isStored
    },
  }
}
