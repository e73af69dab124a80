/*
 * Checks which kind each card gets with step locks on and off, and which action remains for an
 * order.
 */
import type { Flow, FlowOrder } from '@/constants'
import { getLastAction, getStepCards } from './stepStatus'

/**
 * Keys run s0, s1 and so on, and only the first step may start.
 */
const orderAt = (...statuses: string[]) =>
  ({
    stepStatus: statuses.map((status, index) => ({ stepKey: `s${index}`, status, _canStartStep: !index })),
  }) as FlowOrder
/**
 * Its key is that of the second step `orderAt` makes.
 */
const signed = { key: 's1', settings: { podSettings: { isRequired: true } } }

// With locks on, the second step turns `disabled` although its status is fulfilled: the lock is
// looked at first.
test.each([
  [false, ['processing', 'fulfilled']],
  [true, ['processing', 'disabled']],
])('with locks %s the cards are %j', (preventNextStepWithoutFulfillment, kinds) => {
  const flow = { steps: [signed], settings: { preventNextStepWithoutFulfillment } } as Flow
  expect(getStepCards(orderAt('processing', 'fulfilled'), flow).map(({ kind }) => kind)).toEqual(kinds)
})

test.each([
  ['an open step', orderAt('fulfilled', 'processing'), [signed], undefined],
  ['a last step that is signed for', orderAt('fulfilled', 'fulfilled'), [signed], 'pod'],
  ['a flow without steps', orderAt(), [], 'fulfill'],
])('the last action with %s', (_case, order, steps, action) => {
  expect(getLastAction(order, { steps } as Flow)).toBe(action)
})
