/*
 * Checks the two helpers behind an order's row: how a raw status becomes a tone and a label, and
 * how the progress of the steps becomes lines of text. The progress cases run getOrderProgress and
 * getProgressLines together, so they pin the text a user reads rather than the numbers in between.
 */
import type { FlowOrder, FlowStep } from '@/constants'
import { globalIntl } from '@/i18n'
import { getProgressLines } from '../FlowListRow/progressLines'
import { getOrderProgress, getOrderStatus } from './orderRow'

test.each([
  ['1', 'warning', 'Processing'],
  ['3', 'neutral', 'Archived'],
  ['archived', 'neutral', 'Archived'],
  ['archieved', 'neutral', 'Archived'],
  ['on hold', 'neutral', 'on hold'],
  [undefined, 'neutral', ''],
])('status %s is %s and reads "%s"', (status, tone, label) => {
  expect(getOrderStatus(status, globalIntl)).toEqual({ tone, label })
})

/**
 * The ordered quantity is 5 + 3 = 8: the text '5' counts as a number and 'many' adds nothing. Pick
 * has 11 recorded, more than was ordered, so the cap has something to cut.
 */
const order = {
  orderItems: [{ quantity: '5' }, { quantity: 3 }, { quantity: 'many' }],
  stepStatus: [
    { stepKey: 'pick', filledQuantity: 11 },
    { stepKey: 'pack', filledQuantity: 1 },
  ],
} as FlowOrder

// Pack has 1 of 8, which is 12.5% and is rounded to 13%.
test.each([
  ['one step has no name', order, ['pack'], ['1/8 (13%)']],
  ['without steps of the flow those of the order count, capped', order, [], ['pick: 8/8 (100%)', 'pack: 1/8 (13%)']],
  ['an order without anything', {} as FlowOrder, [], ['0/0 (0%)']],
])('progress: %s', (_case, listed, keys, lines) => {
  const steps = keys.map((key) => ({ key }) as FlowStep)
  expect(getProgressLines(getOrderProgress(listed, steps))).toEqual(lines)
})
