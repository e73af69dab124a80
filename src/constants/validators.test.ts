/*
 * Pins down which texts the validators accept, when a permission counts as given, and how the
 * small formatting helpers treat edge cases.
 */
import { anyObjectToUrlSearchParams, deepFlattenMessages, formatGpsCoord } from './utils'
import {
  checkPermission,
  validateBarcode,
  validateCode,
  validateEmail,
  validateInventoryListElements,
  validateMobileNumber,
  validateName,
  validatePassword,
  validatePeoplesoftId,
} from './validators'

// Each row holds a validator, texts it must accept and texts it must refuse. A space passes in an
// email only inside a quoted local part, and the plus sign counts towards the eleven characters of
// a mobile number.
test.each([
  [
    validateEmail,
    ['a.b@mail.example', '"any thing"@x.io', 'a@[10.0.0.1]'],
    ['a@b', 'a b@x.io', 'a..b@x.io', 'a@x.i', ''],
  ],
  [validatePassword, ['abc123', 'A1b2C3d4'], ['abcdef', '123456', 'abc12', 'abc 123', 'abc123!']],
  [validateCode, ['12345678', 'ab cd-ef'], ['1234567', '123456789']],
  [validateMobileNumber, ['+1234567890', '12345678901'], ['1234567890', '123456789012', '1234567890a']],
  [validatePeoplesoftId, ['123456'], ['12345', '1234567', '12345a']],
  [validateName, ['Ana', 'a1 !'], ['1a', ' a', 'É', '']],
  [validateBarcode, ['x', ' '], ['', 'a\nb']],
  [validateInventoryListElements, ['a,b', 'red one,blue-2'], ['a', 'a,', '', 'a,b!']],
])('%p tells right from wrong', (validate, right, wrong) => {
  // Comparing the misjudged texts with an empty list makes a failure name them.
  expect(right.filter((text) => !validate(text))).toEqual([])
  expect(wrong.filter((text) => validate(text))).toEqual([])
})

test('a permission is given only by a true value of the action within its group', () => {
  const permissions = { inventory: { write: true }, other: { write: false } }
  expect(checkPermission(permissions, 'inventory', 'write')).toBe(true)
  expect(checkPermission(permissions, 'inventory', 'delete')).toBe(false)
  expect(checkPermission(permissions, 'other', 'write')).toBe(false)
  expect(checkPermission(permissions, 'none', 'write')).toBe(false)
  // A user whose permissions are absent is refused without an error.
  expect(checkPermission(undefined, 'inventory', 'write')).toBe(false)
})

test('small formats', () => {
  // The zero and the empty text vanish while -1 stays, being truthy; the array becomes 'a,b',
  // whose comma is then encoded as %2C.
  expect(`${anyObjectToUrlSearchParams({ offset: 0, search: '', isOpen: true, tags: ['a', 'b'], order: -1 })}`).toBe(
    'isOpen=true&tags=a%2Cb&order=-1',
  )
  // The second value is rounded to four decimals, and the text '41.5' is not converted but gives
  // an empty text.
  expect([formatGpsCoord(41.5), formatGpsCoord(-0.123456), formatGpsCoord('41.5'), formatGpsCoord(undefined)]).toEqual([
    '41.5000',
    '-0.1235',
    '',
    '',
  ])
  const flat = { 'order.detail.title': 'Order', 'home.hi': 'Hi' }
  // A key that already contains a dot is kept as it is, so flattening a flat record changes
  // nothing.
  expect(deepFlattenMessages({ order: { detail: { title: 'Order' } }, 'home.hi': 'Hi' })).toEqual(flat)
  expect(deepFlattenMessages(flat)).toEqual(flat)
})
