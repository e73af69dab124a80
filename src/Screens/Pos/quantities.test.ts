/*
 * Checks how typed counts become order quantities, how a quantity field answers keystrokes, and
 * how prices are written. Both quantity tables run each text as a sale and as a return.
 */
import { formatPrice } from './footerData'
import { acceptQuantityText, toOrderQuantity } from './quantities'

test.each<readonly [string, number | undefined, number | undefined]>([
  ['3', 3, -3],
  [' 007 ', 7, -7],
  ...['', '0', '-2', '1.5', '1,5', '1e3', 'two', '9'.repeat(20)].map((typed) => [typed, undefined, undefined] as const),
])('a typed count of "%s" is %s on a sale and %s on a return', (typed, onSale, onReturn) => {
  expect([toOrderQuantity(typed, false), toOrderQuantity(typed, true)]).toEqual([onSale, onReturn])
})

test.each([
  ['', '', undefined],
  ['0', '0', undefined],
  ['007', '7', undefined],
  ['-', undefined, '-'],
  ['-2', undefined, '-2'],
  ['-0', undefined, undefined],
  ['2.5', undefined, undefined],
  ['-2x', undefined, undefined],
])('"%s" in a quantity field shows as %j on a sale and %j on a return', (text, onSale, onReturn) => {
  expect([acceptQuantityText(text, false), acceptQuantityText(text, true)]).toEqual([onSale, onReturn])
})

test('a price has two decimals, no grouping, and no minus before nothing', () => {
  // In floating point 0.3 - 0.1 - 0.2 is about -2.8e-17, which toFixed writes as "-0.00";
  // formatPrice has to drop that minus.
  expect([1234.5, -12.5, 0.3 - 0.1 - 0.2].map(formatPrice)).toEqual(['1234.50', '-12.50', '0.00'])
})
