import {
  type BackgroundSyncState,
  type BackgroundTask,
  backgroundSyncInitialState,
  cutIntoChunks,
} from './backgroundSync'
import { newId } from './newId'
import { packQueue, unpackQueue } from './savedQueue'

function work(name: string, count: number, chunkSize: number) {
  const items = Array.from({ length: count }, (_, n) => ({ itemTag: `${name}-${n}` }))
  return {
    task: { id: name, dataToSend: { items } } as unknown as BackgroundTask,
    chunks: cutIntoChunks(items, chunkSize, newId),
  }
}

const [uncut, cut, parked] = [work('uncut', 2, 1), work('cut', 5, 2), work('parked', 7, 3)]
const queue: BackgroundSyncState = {
  ...backgroundSyncInitialState,
  data: [uncut.task, cut.task],
  chunks: [undefined, cut.chunks],
  parked: [parked, { task: uncut.task }],
}

test('an item is saved once', () => {
  expect(JSON.stringify(packQueue(queue)).match(/"(cut-4|parked-6)"/g)).toEqual(['"cut-4"', '"parked-6"'])
})

test('every chunk has its key and its items again', () => {
  expect(unpackQueue(JSON.parse(JSON.stringify(packQueue(queue))))).toEqual(queue)
})
