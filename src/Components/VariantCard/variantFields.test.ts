/*
 * Checks which fields become card rows and how their values are written.
 */
import { fallbackField } from '@/Components/VariantItem/fieldDisplay'
import type { FieldDefinition, Variant } from '@/constants'
import { getVariantRows } from './variantFields'

const field = (name: string, type: FieldDefinition['type'] = 'text') => ({ ...fallbackField(name), type })
/**
 * `checkedAt` is built from local time, so its expected "14:05" holds in any time zone;
 * `expirationDate` is a UTC midnight that must keep its day.
 */
const variant = {
  _id: '1',
  variantStatus: 'ACTIVE',
  quantity: 3,
  locationName: 'Dock',
  tag: 'not this one',
  expirationDate: '2027-06-30T00:00:00.000Z',
  checkedAt: new Date(2026, 1, 3, 14, 5).toISOString(),
  size: { width: 2 },
  colour: 'red',
  note: '',
} as Variant

test('a card shows the fields that have a value, each in its form', () => {
  const fields = [
    field('quantity'),
    field('location'),
    field('tag'),
    field('expirationDate', 'date'),
    field('checkedAt', 'date'),
    field('size'),
    field('_colour'),
    field('note'),
  ]
  // Quantity and location yield no row, the tag comes from the argument instead of the variant,
  // and "_colour" falls back to `colour`.
  const shown = getVariantRows(variant, fields, 'BOX-1', false).map(({ text }) => text)
  expect(shown).toEqual(['BOX-1', '2027-06-30', 'Feb 03, 2026 14:05', '{"width":2}', 'red'])
  // With empty fields allowed, `note` stays as the last row.
  expect(getVariantRows(variant, fields, 'BOX-1', true).at(-1)?.text).toBe('')
})
