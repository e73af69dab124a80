/*
 * Plays the service by hand: `answer` settles the oldest open request, so a test decides what
 * happens while a load is on its way. A request must therefore be open before `answer` is called.
 */
import { act, renderHook } from '@testing-library/react-native'
import { useLoadedList } from './useLoadedList'

function open() {
  const answers: ((answer: number[] | string) => void)[] = []
  const { result } = renderHook(() => useLoadedList<number>(() => new Promise((answer) => answers.push(answer))))
  return { list: () => result.current, answer: (rows: number[] | string) => act(async () => answers.shift()!(rows)) }
}

test('a change made during a load outlives that answer, and no later one', async () => {
  const { list, answer } = open()
  await answer([1])
  act(() => list().reload())
  // The change is applied at once and again to the answer [1, 2], giving [1, 2, 9]. The reload
  // asked for afterwards brings [3] unaltered.
  act(() => list().changeRows((rows) => [...rows, 9]))
  act(() => list().reload())
  await answer([1, 2])
  expect(list()).toMatchObject({ rows: [1, 2, 9], isLoading: true })
  await answer([3])
  expect(list()).toMatchObject({ rows: [3], isLoading: false })
})

test('a text is a failure and no empty list; who needs the rows has them loaded again', async () => {
  const { list, answer } = open()
  // The expectation is attached before the answer, so the rejection is handled when it comes.
  const refused = expect(list().getRows()).rejects.toThrow('Please log in')
  await answer('Please log in')
  await refused
  expect(list()).toMatchObject({ rows: [], hasFailed: true })
  let rows: Promise<number[]> | undefined
  act(() => {
    rows = list().getRows()
  })
  await answer([1])
  expect(await rows).toEqual([1])
  expect(list().hasFailed).toBe(false)
})
