/*
 * Checks which colour an order's status and steps yield together.
 */
import { AlertColors, getOrderColor } from './orderColor'

// One fulfilled step of two makes status '0' Orange, but a 'fulfilled' status outranks a pending
// step.
test.each<[string, string[], 'Blue' | 'Orange' | 'Green']>([
  ['0', [], 'Blue'],
  ['processing', [], 'Orange'],
  ['5', [], 'Green'],
  ['1', ['pending', 'pending'], 'Blue'],
  ['0', ['fulfilled', 'pending'], 'Orange'],
  ['1', ['fulfilled', 'fulfilled'], 'Green'],
  ['fulfilled', ['fulfilled', 'pending'], 'Green'],
])('an order of status %s with the steps %j is %s', (status, steps, color) => {
  expect(getOrderColor({ status, stepStatus: steps.map((step) => ({ status: step })) })).toBe(AlertColors[color])
})
