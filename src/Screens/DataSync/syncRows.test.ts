/*
 * Checks the functions that turn queue records into what the data-sync screen shows: order, counts
 * and reuse of rows, badges, failure texts, durations and countdowns. They take plain records and,
 * where needed, the current time, so nothing has to be rendered.
 */
import { BackgroundSyncStatus, type BackgroundTask, type BackgroundTaskChunk } from '@/store/backgroundSync'
import { LIGHT_COLORS } from '@/theme'
import { getBadge, getDurationString, getFailure, getRetryText, toRows } from './syncRows'

const { INIT, QUEUED, SUCCESS, ERROR, PAUSED } = BackgroundSyncStatus
/**
 * `dataToSend` has to be there even when empty, since `toRows` reads `items` from it.
 */
const task = (more: Partial<BackgroundTask>) =>
  ({ id: 'T', index: 0, status: INIT, dataToSend: {}, ...more }) as BackgroundTask
/**
 * The items are empty because only their number is read.
 */
const chunk = (index: number, status: BackgroundSyncStatus, size: number) =>
  ({ id: `C${index}`, index, status, items: Array(size).fill({}) }) as unknown as BackgroundTaskChunk

test('the newest task comes first, an expanded one with its chunks, and only what is through counts', () => {
  const tasks = [task({ id: 'old', timestamp: 1 }), task({ id: 'new', index: 1, timestamp: 3 })]
  // Chunks belong to the task at the same position, here 'old'. The task 'new' has none, so its
  // row closes its own card.
  const chunks = [[chunk(0, SUCCESS, 50), chunk(1, QUEUED, 50), chunk(2, ERROR, 20)]]
  const finished = [{ ...task({ id: 'sent', timestamp: 2 }), chunks: [{ size: 50 }, { size: 20 }] }]
  // Hands over the same chunk objects at each call, which is what lets a second draw find the kept
  // rows.
  const draw = () => toRows({ data: tasks, chunks }, finished, new Set(['old', 'sent']))
  const rows = draw()
  expect(rows.map(({ key, isLast }) => [key, isLast])).toEqual([
    ['new', true],
    ['sent', false],
    ['sent 0', false],
    ['sent 1', true],
    ['old', false],
    ['C0', false],
    ['C1', false],
    ['C2', true],
  ])
  // The sent task counts 50 + 20 in full; of 'old' only the successful 50 count, not the queued 50
  // or the failed 20.
  expect([rows[0], rows[1], rows[4]]).toMatchObject([
    { completedCount: 0 },
    { completedCount: 70 },
    { completedCount: 50 },
  ])
  // An unchanged chunk keeps its row, and is not drawn again.
  for (const index of [2, 5]) expect(draw()[index]).toBe(rows[index])
})

test.each([
  [{ status: SUCCESS }, 'check', LIGHT_COLORS.SUCCESS],
  [{ status: SUCCESS, isRefused: true }, 'exclamation-mark', '#F59E0B'],
  [{ status: QUEUED, operationStatus: 'received' }, 'check', LIGHT_COLORS.MUTED_FOREGROUND],
  [{ status: QUEUED, operationStatus: 'processing' }, 'check', '#F59E0B'],
  [{ status: ERROR }, 'x', LIGHT_COLORS.DESTRUCTIVE],
  [{ status: PAUSED }, 'clock', '#F59E0B'],
  [{ status: INIT }, 'clock', LIGHT_COLORS.MUTED_FOREGROUND],
])('%j shows %s in %s', (state, icon, color) => {
  expect(getBadge(task(state), LIGHT_COLORS)).toMatchObject({ icon, color })
})

test('the text of a failure shows until it is overcome, that of a refusal for good', () => {
  const textOf = (more: Partial<BackgroundTask>) => getFailure(task({ message: 'No', ...more })) || undefined
  expect([
    textOf({ status: ERROR }),
    textOf({ status: SUCCESS }),
    textOf({ status: SUCCESS, isRefused: true }),
  ]).toEqual(['No', undefined, 'No'])
})

// Fractions are cut off, so 125.9 s becomes 125, or 2 × 60 + 5. Minutes are not carried into
// hours: 3725 s is 62 × 60 + 5.
test.each([
  [45, '~45 sec'],
  [125.9, '~2 min 5 sec'],
  [3725, '~62 min 5 sec'],
  [-3600, '~0 sec'], // the clock was set back
])('%d s of work read %s', (seconds, text) => {
  expect(getDurationString(1000, 1000 + seconds * 1000)).toBe(text)
})

// These numbers rest on a `RETRY_TIMEOUT` of 120 s that doubles from the second retry on. The
// second wait is 240 s, less 100 leaves 140; the sixth is 120 × 32 = 3840 s, and the 3839.5 left
// are rounded up. A count of 0 waits as long as 1.
test.each([
  ['the first wait', 0, 100, '20 sec'],
  ['the second', 2, 100, '2 min 20 sec'],
  ['the sixth', 6, 0.5, '64 min 0 sec'],
  ['a wait that is over', 1, 500, '0 sec'],
])('countdown of %s', (_case, retryCount, secondsAgo, text) => {
  // One reading of the clock serves both sides, so the time the test takes cannot shift the
  // result.
  const now = Date.now()
  expect(getRetryText(task({ retryCount, retryTimestamp: String(now - secondsAgo * 1000) }), now)).toBe(text)
})
