/*
 * Fills label templates through `replaceZPLVariables` in one table of template, data and expected
 * label. The cases cover repeated and missing variables, both date forms, and values that hold
 * command signs or look like variables.
 */
import { replaceZPLVariables } from './zpl'

// With a plain replacement string, `$&` would put the matched variable back; the replacer function
// hands it over literally.
test.each([
  ['every occurrence', '<<Barcode>>/<<Barcode>>/<<Product Name>>', { barcode: 'T', productName: 'N' }, 'T/T/N'],
  ['nothing for what is lacking', '[<<Batch Number>><<Serial Number>><<Expiration Date>><<17YYMMDD>>]', {}, '[]'],
  ['both forms of a day', '<<Expiration Date>> <<17YYMMDD>>', { expirationDate: '2027-06-30' }, '2027-06-30 270630'],
  ['the day, whatever its time', '<<17YYMMDD>>', { expirationDate: '2027-06-30T23:30:00-05:00' }, '270630'],
  ['no GS1 date for what is no day', '[<<17YYMMDD>>]', { expirationDate: 'soon' }, '[]'],
  ['only the known variables', '<<barcode>><<ProductName>>', { barcode: 'T' }, '<<barcode>><<ProductName>>'],
  ['no commands', '^FD<<Product Name>>^FS', { productName: 'a^XZ~JRb' }, '^FDaXZJRb^FS'],
  ['values as they are', '<<Barcode>>', { barcode: '$& <<Serial Number>>', serialNumber: '1' }, '$& <<Serial Number>>'],
  ['nothing without a template', undefined, { barcode: 'T' }, ''],
])('a label gets %s', (_case, template, data, label) => {
  expect(replaceZPLVariables(template, data)).toBe(label)
})
