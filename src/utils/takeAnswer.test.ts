/*
 * Checks how a request's end reaches the two callbacks, in time or after the drop, by what they
 * were told.
 */
import { takeAnswer } from './takeAnswer'
import { wait } from './wait'

test.each([
  ['an answer is taken', () => Promise.resolve('A'), false, ['answer A']],
  ['a failure is told', () => Promise.reject('B'), false, ['failure B']],
  ['a late answer is dropped', () => Promise.resolve('A'), true, []],
  ['a late failure is dropped', () => Promise.reject('B'), true, []],
])('%s', async (_case, ask, isLate, expected) => {
  const told: string[] = []
  const drop = takeAnswer(
    ask(),
    (answer) => told.push(`answer ${answer}`),
    (error) => told.push(`failure ${error}`),
  )
  // Promise callbacks run only after this synchronous code, so even a settled request is late
  // here.
  if (isLate) drop()
  await wait(0)
  expect(told).toEqual(expected)
})
