import { asPrinted } from './asPrinted'

test.each([
  ['ean13', '4006381333931', '4006381333931'],
  ['ean13', '0036000291452', '036000291452'],
  ['upc_a', '036000291452', '036000291452'],
  ['upc_e', '0012345000065', '01234565'],
  ['upc_e', '0012100003454', '01234514'],
  ['upc_e', '0012300000451', '01234531'],
  ['upc_e', '0012340000053', '01234543'],
  ['upc_e', '01234565', '01234565'],
  ['code128', '0036000291452', '0036000291452'],
])('%s %s', (type, data, printed) => {
  expect(asPrinted({ type, data })).toBe(printed)
})

test.each([
  [']C10109521234543213\u001d10A', ']C10109521234543213\u001d10A'],
  ['null', 'for display'],
])("Android's raw text %j", (raw, text) => {
  expect(asPrinted({ type: 'code128', data: 'for display', raw })).toBe(text)
})
