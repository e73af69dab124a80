import { act, renderHook, waitFor } from '@testing-library/react-native'
import { getInventoryItem } from '@/api/inventory'
import type { InventoryRecord } from '@/constants'
import { wait } from '@/utils/wait'
import { useNormalCount } from './useNormalCount'

jest.mock('@/api/inventory')

/** Scans come in runs, as the queue hands them over; answers when the test gives them. */
function openCount() {
  const answers = new Map<string, () => void>()
  jest.mocked(getInventoryItem).mockImplementation(
    (tag = '') =>
      new Promise((resolve) => {
        answers.set(tag, () => resolve({ _id: `id-${tag}`, tag, defaultQuantity: 12 } as InventoryRecord))
      }),
  )
  const { result } = renderHook(useNormalCount)
  return {
    answers,
    asked: () => [...answers.keys()],
    answer: (...tags: string[]) =>
      act(async () => {
        for (const tag of tags) answers.get(tag)?.()
      }),
    scan: (...runs: string[][]) =>
      act(async () => {
        const takeAll = async () => {
          for (const run of runs) await result.current.count.take(run.map((tag) => ({ tag, parsedGs1Fields: {} })))
        }
        void takeAll()
      }),
    count: () => result.current.count,
    removeAll: (tag: string) => act(async () => result.current.removeRows((row) => row.tag === tag)),
    rows: () => result.current.rows.map(({ tag, quantityChange }) => `${tag} ×${quantityChange}`),
  }
}

test('codes are looked up eight at once, and a slow answer holds up no other scan', async () => {
  const { scan, answer, asked, rows, count } = openCount()
  const codes = Array.from({ length: 10 }, (_, index) => `C${index}`)
  await scan(['C0'], [...codes.slice(1), 'C1'])
  expect(rows()).toEqual(codes.map((code) => `${code} ×0`))
  expect(asked()).toEqual(codes.slice(0, 8))

  await answer(...codes.slice(1, 8))
  await answer('C8', 'C9')
  expect(rows()).toEqual(['C0 ×0', 'C1 ×24', ...codes.slice(2).map((code) => `${code} ×12`)])

  const submitted = count().takeUnsent('A')
  await answer('C0')
  expect((await submitted)[0]).toMatchObject({ productBarCode: 'C0', product: { quantity: 12 } })
})

test.each<[string, (opened: ReturnType<typeof openCount>) => unknown]>([
  ['cleared', ({ count }) => act(async () => count().clear('A'))],
  ['deleted', ({ removeAll }) => removeAll('BOLT')],
])('a scan that was %s while it was looked up does not come back with its answer', async (_case, drop) => {
  const opened = openCount()
  await opened.scan(['BOLT', 'NUT'])
  await drop(opened)
  await opened.scan(['BOLT'])
  await opened.answer('BOLT')
  expect(opened.rows()).toContain('BOLT ×12')
})

test('a look-up that fails leaves only its own scan without the item: those that came meanwhile ask anew', async () => {
  const { scan, answer, rows } = openCount()
  jest.mocked(getInventoryItem).mockRejectedValueOnce(new Error())
  await scan(['BOLT', 'BOLT', 'BOLT'])
  await answer('BOLT')
  expect(rows()).toEqual(['BOLT ×25'])
})

test('an answer that comes after a change of location is nothing counted there', async () => {
  const { scan, answer, count, rows } = openCount()
  await scan(['BOLT'])
  await act(async () => count().load('B'))
  await answer('BOLT')
  expect([rows(), count().canSubmit]).toEqual([['BOLT ×12'], false])
  await scan(['BOLT'])
  expect(count().canSubmit).toBe(true)
})

test('a scan that comes with the answer to one of the last location can be submitted', async () => {
  const { scan, answers, count } = openCount()
  await scan(['BOLT'])
  await act(async () => count().load('B'))
  // Both are drawn at once.
  await act(async () => {
    answers.get('BOLT')?.()
    await wait(0)
    void count().take([{ tag: 'NUT', parsedGs1Fields: {} }])
  })
  expect(count().canSubmit).toBe(true)
})

test('the sheet for packs closes after each scan of a box, lest it keep the packs typed for it, and with the list', async () => {
  const box = { _id: 'id', tag: 'BOLT', defaultQuantity: 12, defaultSecondaryQuantity: 144 }
  jest.mocked(getInventoryItem).mockResolvedValue(box as InventoryRecord)
  const { result } = renderHook(useNormalCount)
  const answerAndClose = async (quantity: number) => {
    await act(async () => result.current.box?.answer(quantity))
    expect(result.current.box).toBeUndefined()
  }
  const counted = () => result.current.rows.map(({ quantityChange }) => quantityChange)
  await act(async () => result.current.toggleBoxMode())
  const scan = () => ({ tag: 'BOLT', parsedGs1Fields: {} })
  await act(async () => void result.current.count.take([scan(), scan()]))
  await answerAndClose(60)
  expect(counted()).toEqual([60])
  await waitFor(() => expect(result.current.box).toBeDefined())
  await answerAndClose(12)
  expect(counted()).toEqual([72])

  await act(async () => void result.current.count.take([scan()]))
  await waitFor(() => expect(result.current.box).toBeDefined())
  await act(async () => result.current.count.clear('A'))
  expect([result.current.box, counted()]).toEqual([undefined, []])
})
