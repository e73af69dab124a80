/*
 * Checks the order in which gaps in a proof are reported, and that a line counts only what the
 * given step recorded.
 */
import type { FlowOrderItem } from '@/constants'
import { describeLine, findMissing } from './proof'

/**
 * Complete on its own, so each reported gap comes from the changes of its case or from the missing
 * acknowledgement.
 */
const proof = { customerEmail: 'jo@mail.example', customerName: 'Jo', signatureBase64: 'data:', receivedBy: 'Al' }

test.each([
  [{ signatureBase64: '', receivedBy: '' }, false, 'signatureMissing'],
  [{ receivedBy: '' }, false, 'customerInfoRequired'],
  [{}, false, 'acknowledgementRequired'],
  [{}, true, undefined],
])('a proof with %j, acknowledged %s, lacks %s', (changes, isAcknowledged, missing) => {
  expect(findMissing({ ...proof, ...changes }, isAcknowledged)).toBe(missing)
})

test('a line counts the step that is signed for, and an extra one is never filled', () => {
  const stepStatus = [
    { stepKey: 'deliver', filledQuantity: 2 },
    { stepKey: 'invoice', filledQuantity: 0 },
  ]
  const line = { quantity: 2, stepStatus } as FlowOrderItem
  expect(describeLine(line, 'deliver')).toMatchObject({ count: '2/2', isFilled: true })
  // Without the demand for a quantity above 0, 2 >= 0 would count this line as filled.
  expect(describeLine({ ...line, quantity: 0 }, 'deliver')).toMatchObject({ count: '2/0', isFilled: false })
})
