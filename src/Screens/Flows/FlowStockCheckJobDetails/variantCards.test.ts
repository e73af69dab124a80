import type { FieldDefinition } from '@/constants'
import { describeVariant } from './variantCards'

const field = (name: string, type: FieldDefinition['type'] = 'text') => ({
  _id: name,
  name,
  label: name,
  type,
  aggregate: true,
  showInApp: true,
})
const fields = [field('quantity'), field('batchNumber'), field('_expirationDate', 'date')]
const variant = { id: '1', tag: 'T9', quantity: 3, epc: 'E1', expirationDate: '2020-06-30T00:00:00.000Z' }
const describeFor = (application: Parameters<typeof describeVariant>[2]['application'], more = {}) =>
  describeVariant(
    { tag: 'T9', _sku: 'A1', name: 'Bolt' },
    { ...variant, ...more },
    { fields, application, tagLabel: 'Tag' },
  )

test('a card shows the fields that have a value, and the TIDs that may stand for it', () => {
  expect(
    describeFor(
      { warningAlertConfig: { expiryAlertEnabled: true } },
      { availableIds: 'A1, A2', gpsLocation: { lat: 41, lng: 2 } },
    ),
  ).toMatchObject({
    gps: { latitude: 41, longitude: 2 },
    title: 'A1 - Bolt',
    expiry: 'critical',
    locateDisabled: false,
    fields: [{ value: 'T9' }, { value: '30/06/20', isExpiry: true }, { label: 'TID', value: 'A1, A2' }],
  })
})

test('a tenant who goes by TID cannot locate by EPC; with alerts off every card counts as without expiry', () => {
  const card = describeFor({ rfidIdentification: 'tid', warningAlertConfig: { warningTypeForNoExpiryDate: 'warning' } })
  expect(card).toMatchObject({ locateDisabled: true, expiry: 'warning' })
})
