// The queue is written anew every second while it is sent. Its chunks are consecutive slices of their task's items, so
// the device keeps only their sizes: half as much to pack and to write.

import type { BackgroundSyncState, BackgroundTask, BackgroundTaskChunk } from './backgroundSync'

type SavedChunk = Omit<BackgroundTaskChunk, 'items'> & { size?: number }
type ChangeChunks<Chunk> = (chunks: BackgroundTaskChunk[], task: BackgroundTask) => Chunk[]

/** The queue with every list of chunks changed, those of parked tasks too. */
const mapChunks = <Chunk>(queue: BackgroundSyncState, change: ChangeChunks<Chunk>) => ({
  ...queue,
  chunks: queue.data.map((task, position) =>
    queue.chunks[position] ? change(queue.chunks[position], task) : undefined,
  ),
  parked: queue.parked.map(({ task, chunks }) => ({ task, chunks: chunks && change(chunks, task) })),
})

export const packQueue = (queue: BackgroundSyncState) =>
  mapChunks<SavedChunk>(queue, (chunks) => chunks.map(({ items, ...chunk }) => ({ ...chunk, size: items.length })))

export const unpackQueue = (saved: BackgroundSyncState): BackgroundSyncState =>
  mapChunks(saved, (chunks: SavedChunk[], { dataToSend: { items = [] } }) => {
    let end = 0
    return chunks.map(({ size = 0, ...chunk }) => {
      end += size
      return { ...chunk, items: items.slice(end - size, end) }
    })
  })
