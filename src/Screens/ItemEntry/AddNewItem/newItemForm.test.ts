/*
 * Pins down the rules of the new item form: which fields it shows, which values it carries over to
 * the next item, and which mandatory fields count as empty. The functions are called directly with
 * small field definitions, so no screen or service is involved.
 */
import type { FieldDefinition } from '@/constants'
import { findMissing, getNewItemFields, getRememberedValues, getValuesToRemember, MANDATORY } from './newItemForm'

/**
 * By default a field that the form shows; each case overrides only what it is about.
 */
const field = (name: string, more: Partial<FieldDefinition> = {}): FieldDefinition => ({
  _id: name,
  name,
  label: name,
  type: 'text',
  appendToProductData: true,
  displayNewItem: true,
  ...more,
})
const storage = field('storage', {
  type: 'list_filtered',
  options: [{ label: 'Cold|Frozen', value: 'COLD_FROZEN' }],
})

test('the form shows what the tenant marks for new items and the form can take', () => {
  // Only `name` and `storage` pass. `tag` and `location` are left out by name although they are
  // marked, `hidden` and `unit` each lack one of the two marks, and `labels` has a type the form
  // does not take.
  const definitions = [
    field('name'),
    field('tag'),
    field('location'),
    field('hidden', { displayNewItem: false }),
    field('unit', { appendToProductData: false }),
    field('labels', { type: 'labels' }),
    storage,
  ]
  expect(getNewItemFields(definitions).map(({ name }) => name)).toEqual(['name', 'storage'])
  expect(getNewItemFields(null)).toEqual([])
})

test('values come back where their field keeps them and still has them', () => {
  const fields = [field('supplier', { rememberLastSelectedValue: true }), field('name'), storage]
  const entered = { supplier: 'Alba', name: 'Torch', storage: 'Cold|Frozen' }
  const remembered = getValuesToRemember(fields, entered)
  // `storage` is kept without `rememberLastSelectedValue`, being a 'list_filtered' field; `name`
  // has neither and is dropped.
  expect(remembered).toEqual({ supplier: 'Alba', storage: 'Cold|Frozen' })
  // A stored `name` is ignored on the way back too, as its field does not remember.
  expect(getRememberedValues(fields, { ...remembered, name: 'Torch' })).toEqual(remembered)
  // 'Cold|Gone' is no longer among the options, and an empty text is not worth filling in.
  expect(getRememberedValues(fields, { storage: 'Cold|Gone', supplier: '' })).toEqual({})
  expect(getValuesToRemember(fields, { supplier: '', storage: undefined })).toEqual({})
})

// Blanks do not count as given, but '0' does, so a check by number or truthiness would not do.
test.each([
  ['text', undefined, false],
  ['text', '   ', false],
  ['number', '0', true],
  ['date', '2027-01-31T00:00:00.000Z', true],
  ['photo', 'a text is no photo', false],
] as const)('a mandatory %s holding %s is given: %s', (type, value, isGiven) => {
  // `other` is not mandatory and stays empty, so it must never turn up among the missing.
  const fields = [field('it', { type, mandatoryNewItem: true }), field('other')]
  expect(findMissing(fields, { it: value })).toEqual(isGiven ? {} : { it: MANDATORY })
  // A photo field is satisfied only by the file in the third argument, not by a text under its
  // name.
  if (type === 'photo') expect(findMissing(fields, {}, { uri: 'p', type: 'image/png', name: 'p' })).toEqual({})
})
