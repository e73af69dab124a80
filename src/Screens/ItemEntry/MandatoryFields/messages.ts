/**
 * Texts for both modes of the screen and for its variant rows. The tag, location and quantity
 * labels end in a colon and a space because the value is appended directly, as in 'Location: '
 * followed by 'default'; a translation has to keep that space. The alert's helper takes its
 * message by key, so these keys are part of its type.
 */
export const messages = {
  attention: { id: 'mandatoryFields.attention', defaultMessage: 'Attention' },
  pleaseSelectVariant: {
    id: 'mandatoryFields.pleaseSelectVariant',
    defaultMessage: 'Please select a variant from the list.',
  },
  pleaseEnterAllFields: {
    id: 'mandatoryFields.pleaseEnterAllFields',
    defaultMessage: 'Please enter all field details, or you can also press skip to continue.',
  },
  skip: { id: 'mandatoryFields.skip', defaultMessage: 'Skip' },
  enter: { id: 'mandatoryFields.enter', defaultMessage: 'Enter' },
  noVariants: { id: 'mandatoryFields.noVariantsToSelect', defaultMessage: 'No variants to select.' },
  selectVariant: { id: 'mandatoryFields.selectItemVariant', defaultMessage: 'Select Item Variant' },
  fieldsMissing: {
    id: 'mandatoryFields.missingMandatoryFields',
    defaultMessage: 'The scanned tag has some missing mandatory fields.',
  },
  tag: { id: 'mandatoryFields.tagLabel', defaultMessage: 'Tag: ' },
  location: { id: 'mandatoryFields.locationLabel', defaultMessage: 'Location: ' },
  defaultLocation: { id: 'mandatoryFields.defaultLocation', defaultMessage: 'default' },
  quantity: { id: 'mandatoryFields.quantityLabel', defaultMessage: 'Quantity: ' },
}
