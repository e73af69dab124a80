/*
 * Drives the paging hook against a service that answers by hand. `openList` records requests in
 * the order they are sent, and a test settles them in whatever order it needs, which makes late,
 * failed and overtaken answers repeatable. Row ids are running numbers, so `ids()` shows which
 * rows were kept or joined, while the recorded offsets show where the hook believed the next page
 * to start. A request leaves in a microtask after the load starts, so the tests let pending work
 * run before they look at `requests`.
 */
import { act, renderHook } from '@testing-library/react-native'
import { type PagedListOptions, type PagedResponse, usePagedList } from './usePagedList'

type Row = { _id: string }
type Query = { search: string }

const rowsFrom = (first: number, count: number): Row[] =>
  Array.from({ length: count }, (_, index) => ({ _id: `${first + index}` }))
/**
 * For example, `page(2, 3, 7)` holds the rows 2, 3 and 4 and says that 7 match in all.
 */
const page = (first: number, count: number, total: number) => ({ data: rowsFrom(first, count), metadata: { total } })

/** Holds every reply back until the test releases it. */
function openList(options: Partial<PagedListOptions<Row, Query>> = {}) {
  const requests: {
    search: string
    offset: number
    signal: AbortSignal
    answer: (answer: PagedResponse<Row>) => Promise<void>
    fail: (error: unknown) => Promise<void>
  }[] = []
  // The signal is recorded but not obeyed: an aborted request can still be answered, so it is the
  // hook itself that has to drop it.
  const fetchPage = ({ search }: Query, { offset, signal }: { offset: number; signal: AbortSignal }) =>
    new Promise<PagedResponse<Row>>((resolve, reject) => {
      requests.push({
        search,
        offset,
        signal,
        answer: (answer) => act(async () => resolve(answer)),
        fail: (error) => act(async () => reject(error)),
      })
    })
  // `query` is a new object at every draw unless a test passes its own. It must count by value, or
  // each draw would start a load.
  const hook = renderHook((changes: Partial<PagedListOptions<Row, Query>>) =>
    usePagedList<Row, Query>({ query: { search: '' }, fetchPage, ...options, ...changes }),
  )
  const list = () => hook.result.current
  return {
    requests,
    list,
    ids: () => list().rows.map((row) => row._id),
    change: (changes: Partial<PagedListOptions<Row, Query>>) => act(async () => hook.rerender(changes)),
    // The asynchronous `act` also runs the microtask that sends the request, so it is recorded
    // when `press` is done.
    press: (action: 'reload' | 'loadMore') => act(async () => list()[action]()),
    unmount: hook.unmount,
  }
}

/**
 * Lets the first request go out after the opening draw; until then `requests` is empty.
 */
const settled = () => act(async () => {})

test.each<[string, PagedResponse<Row>]>([
  ['data and metadata', { data: rowsFrom(0, 2), metadata: { total: 5 } }],
  ['content and metadata', { content: rowsFrom(0, 2), metadata: { total: 5 } }],
  ['data and metaData', { data: rowsFrom(0, 2), metaData: { total: 5 } }],
])('reads an answer of %s', async (_form, answer) => {
  const { requests, list, ids } = openList()
  expect(list()).toMatchObject({ isLoading: true, isReloading: true, total: undefined })
  await settled()
  await requests[0]!.answer(answer)
  expect(ids()).toEqual(['0', '1'])
  expect(list()).toMatchObject({ total: 5, isLoading: false, isReloading: false, hasFailed: false })
})

test('a growing list is replaced by each answer, and rests when one brings no news', async () => {
  const { requests, list, ids, press } = openList({ growsBy: 2 })
  await settled()
  await requests[0]!.answer({ data: rowsFrom(1, 2) })
  await press('loadMore')
  // This answer overlaps the first one. It replaces the rows, so 0 comes first; appending would
  // give 1, 2, 0.
  await requests[1]!.answer({ data: rowsFrom(0, 3) })
  expect(ids()).toEqual(['0', '1', '2'])
  const { rows } = list()
  await press('loadMore')
  await requests[2]!.answer({ data: rowsFrom(0, 3) })
  // The same array, not just equal rows: a view given a new one could report its end again and
  // keep the requests going.
  expect(list().rows).toBe(rows)
  await press('reload')
  await requests[3]!.answer({ data: rowsFrom(0, 1) })
  await press('loadMore') // less than one page: there is no more
  // The offsets are the rows received so far: 2, then 3, then 0 for the reload. One row is less
  // than `growsBy`, so the last `loadMore` sends nothing.
  expect(requests.map(({ offset }) => offset)).toEqual([0, 2, 3, 0])
})

test('pages follow each other by the rows received, each once, until all are there', async () => {
  const { requests, list, ids, press } = openList()
  await settled()
  await press('loadMore') // the end is reported while the first page is on its way
  expect(requests).toHaveLength(1)
  await requests[0]!.answer(page(0, 3, 7))
  await press('loadMore')
  expect(list()).toMatchObject({ isLoading: true, isReloading: false })
  await press('loadMore')
  // Three rows count as received although only 3 and 4 are new, so the next offset is 6 and not 5.
  // The last page brings the count to 7, the total, and the fourth request is never made with six
  // rows shown.
  await requests[1]!.answer(page(2, 3, 7)) // a row was added on top meanwhile: number 2 comes again
  await press('loadMore')
  await requests[2]!.answer(page(5, 1, 7))
  await press('loadMore')
  expect(requests.map((request) => request.offset)).toEqual([0, 3, 6])
  expect(ids()).toEqual(['0', '1', '2', '3', '4', '5'])
})

test('an empty page ends the list, whatever the total says', async () => {
  const { requests, press } = openList()
  await settled()
  await requests[0]!.answer(page(0, 2, 3))
  await press('loadMore')
  // Two of three rows were received, so by the total alone `loadMore` would go on asking for
  // offset 2.
  await requests[1]!.answer(page(0, 0, 3))
  await press('loadMore')
  expect(requests).toHaveLength(2)
})

test('a query changed during a load is loaded, and the late answer of the old one is dropped', async () => {
  const onLoaded = jest.fn()
  const { requests, list, ids, change } = openList({ onLoaded })
  await settled()
  await change({ query: { search: 'box' } })
  expect(requests.map((request) => request.search)).toEqual(['', 'box'])
  expect(requests[0]!.signal.aborted).toBe(true)
  await requests[0]!.answer(page(0, 3, 3))
  expect(ids()).toEqual([])
  // The dropped answer must not end the loading marks either, as they belong to the newer request.
  expect(list()).toMatchObject({ isLoading: true, isReloading: true })
  await requests[1]!.answer(page(7, 1, 1))
  expect(ids()).toEqual(['7'])
  expect(list()).toMatchObject({ isLoading: false, isReloading: false })
  expect(onLoaded).toHaveBeenCalledTimes(1)
})

test('a page of the old query is never added to the rows of the new one', async () => {
  const { requests, ids, change, press } = openList()
  await settled()
  await requests[0]!.answer(page(0, 2, 9))
  await press('loadMore')
  await change({ query: { search: 'box' } })
  // Answered in reverse: request 1 is the further page of the old query, request 2 the first page
  // of "box".
  await requests[2]!.answer(page(5, 1, 1))
  await requests[1]!.answer(page(2, 2, 9))
  expect(ids()).toEqual(['5'])
})

test('a query whose first page failed starts there again at the end of the old rows', async () => {
  const { requests, ids, change, press } = openList()
  await settled()
  await requests[0]!.answer(page(0, 2, 9))
  await change({ query: { search: 'box' } })
  await requests[1]!.fail(new Error('no connection'))
  expect(ids()).toEqual(['0', '1'])
  // Two rows were received, but they answer the old query. The failed cause is "query", so the
  // retry starts at offset 0 and replaces them.
  await press('loadMore')
  expect(requests[2]).toMatchObject({ search: 'box', offset: 0 })
  await requests[2]!.answer(page(5, 1, 1))
  expect(ids()).toEqual(['5'])
})

test('a failed load is told from an empty list, keeps the rows and can be tried again', async () => {
  const onFailed = jest.fn()
  const { requests, list, ids, press } = openList({ onFailed })
  await settled()
  const failure = new Error('no connection')
  await requests[0]!.fail(failure)
  expect(list()).toMatchObject({ hasFailed: true, error: failure, isLoading: false, isReloading: false })
  await press('reload')
  await requests[1]!.answer(page(0, 2, 4))
  expect(list()).toMatchObject({ hasFailed: false, error: undefined })
  await press('loadMore')
  await requests[2]!.fail(failure)
  expect(ids()).toEqual(['0', '1'])
  await press('loadMore')
  // The failed page is asked for again at offset 2: a failure leaves the count of received rows
  // alone.
  expect(requests.map((request) => request.offset)).toEqual([0, 0, 2, 2])
  expect(onFailed.mock.calls).toEqual([
    [failure, 'query'],
    [failure, 'more'],
  ])
})

test('an empty answer is a failure that can be told, not an empty list', async () => {
  const { requests, list } = openList()
  await settled()
  await requests[0]!.answer(null as never)
  expect(list()).toMatchObject({ hasFailed: true, error: new Error('Something went wrong') })
})

test('a screen that opens, or asks twice at once, sends one request', async () => {
  const { requests, list } = openList({ isActive: true })
  // Called before the opening load has left its microtask. The reload takes its place, and the
  // replaced load finds that it is no longer current and sends nothing.
  act(() => list().reload())
  await settled()
  expect(requests).toHaveLength(1)
})

test('coming back to the screen loads the first page anew', async () => {
  const onLoaded = jest.fn()
  const { requests, change } = openList({ onLoaded })
  await settled()
  await requests[0]!.answer(page(0, 2, 4))
  // Losing the focus loads nothing; the second request comes from the return.
  await change({ isActive: false })
  await change({ isActive: true })
  await requests[1]!.answer(page(0, 2, 4))
  expect(onLoaded.mock.calls.map(([, cause]) => cause)).toEqual(['query', 'reload'])
})

test('nothing is loaded until the list is enabled', async () => {
  const { requests, list, change, press } = openList({ isEnabled: false })
  await press('reload')
  expect(requests).toHaveLength(0)
  expect(list().isLoading).toBe(false)
  await change({ isEnabled: true })
  expect(requests).toHaveLength(1)
  // Switching off stops the load under way, so the loading marks have to be cleared without an
  // answer.
  await change({ isEnabled: false })
  expect(list()).toMatchObject({ isLoading: false, isReloading: false })
})

test('a deleted row moves the next page up by one', async () => {
  const { requests, list, ids, press } = openList()
  await settled()
  await requests[0]!.answer(page(0, 3, 5))
  act(() => list().setRows((rows) => rows.filter((row) => row._id !== '1')))
  expect(ids()).toEqual(['0', '2'])
  // One row less lowers both counts: the total from 5 to 4 and the received rows from 3 to 2, the
  // next offset.
  expect(list().total).toBe(4)
  await press('loadMore')
  expect(requests[1]!.offset).toBe(2)
})

test.each([
  ['a further page', 'loadMore', 2],
  ['the first page', 'reload', 0],
] as const)('a row deleted while %s is on its way: the page is asked for anew', async (_page, action, offset) => {
  const { requests, list, ids, press } = openList()
  await settled()
  await requests[0]!.answer(page(0, 3, 5))
  await press(action)
  await act(async () => list().setRows((rows) => rows.filter((row) => row._id !== '0')))
  // Accepting this answer would lose row 3: the request started at offset 3, which after the
  // deletion is row 4.
  await requests[1]!.answer(page(4, 1, 4)) // the service had deleted the row before it counted to the page's start
  expect(ids()).toEqual(['1', '2'])
  expect(requests[2]!.offset).toBe(offset)
  // With row 0 gone, position n holds row n + 1. Offset 2 thus brings rows 3 and 4, and offset 0
  // brings rows 1 to 4.
  await requests[2]!.answer(page(offset + 1, 4 - offset, 4))
  expect(ids()).toEqual(['1', '2', '3', '4'])
  expect(list()).toMatchObject({ total: 4, isLoading: false })
})

describe('a text that is being typed', () => {
  beforeEach(() => jest.useFakeTimers())
  afterEach(() => jest.useRealTimers())

  test('is sent once it rests, or at once with a reload', async () => {
    const onLoaded = jest.fn()
    const { requests, change, press, unmount } = openList({ waitMs: 350, onLoaded })
    // Each change starts the wait anew, so neither the opening query nor "b" and "bo" are sent.
    for (const search of ['b', 'bo', 'box']) await change({ query: { search } })
    await act(async () => jest.advanceTimersByTime(349))
    expect(requests).toHaveLength(0)
    await act(async () => jest.advanceTimersByTime(1))
    expect(requests.map((request) => request.search)).toEqual(['box'])
    await change({ query: { search: 'boxes' } })
    await press('reload')
    await act(async () => jest.advanceTimersByTime(1000))
    expect(requests.map((request) => request.search)).toEqual(['box', 'boxes'])
    await requests[1]!.answer(page(0, 1, 1))
    // The reload carried the waiting query with it, so the cause stays "query" and no second
    // request for "boxes" follows.
    expect(onLoaded).toHaveBeenCalledWith(expect.anything(), 'query')
    await change({ query: { search: '' } })
    // Unmounting clears the timer of the query that still rests.
    unmount()
    await act(async () => jest.advanceTimersByTime(1000))
    expect(requests).toHaveLength(2)
  })
})
