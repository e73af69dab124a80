/*
 * Checks how scanned codes and tag contents become an inventory id with its fields, first family
 * by family (GS1, one tenant's own forms, EPC tags, HIBC) and then through the functions that
 * choose between them. Most cases are tables of input and expected result, with the tenant
 * settings passed in explicitly. Towards the end, generated codes run through the decoders to show
 * that damaged input still gives a well-formed record. Two further groups cover speed and the
 * recognition of an item where a location is expected.
 */
import { formatGs1Dates } from '@/utils/formatGs1Dates'
import type { CodeSettings } from './codeSettings'
import { decodeBarcode, dropVersion, parseScanInput } from './decodeBarcode'
import { decodeEpc } from './decodeEpc'
import { encodeGTIN } from './encodeGTIN'
import { HibcDecoder } from './HibcDecoder'
import { isBarcodeValid } from './isBarcodeValid'
import { isItemScan } from './isItemScan'
import { parseEpc } from './parseEpc'
import { parseHibc } from './parseHibc'
import { parseSgtin } from './parseSgtin'
import { readElementString } from './readElementString'
import { sanitizeTID } from './sanitizeTID'

// The store holds no application data, so a decoder called without settings falls back on
// `getCodeSettings` and finds GS1, HIBC and isQvra all off.
jest.mock('@/store', () => ({ store: { getState: () => ({ application: {} }) } }))
// An empty module stands in here, so importing the decoders does not run the real one.
jest.mock('../keyValueAccess', () => ({}))

/**
 * GS1 is on and the rest off by default. `given` is spread last, so a case names just what
 * differs.
 */
const settings = (given: Partial<CodeSettings> = {}): CodeSettings => ({
  tenantId: 'pellumo',
  isGs1: true,
  isHibc: false,
  isQvra: false,
  ...given,
})
/**
 * The group separator of GS1, which ends an element of open length when another one follows.
 */
const GS = String.fromCharCode(29)
/**
 * Latin-1 makes one byte, thus two digits, of each character: "BOX42" becomes 424F583432.
 */
const toHex = (text: string) => Buffer.from(text, 'latin1').toString('hex').toUpperCase()

const log = console.log
// The random test alone makes 65,000 decoder calls, so logging is muted for the whole run and put
// back afterwards.
beforeAll(() => {
  console.log = () => {}
})
afterAll(() => {
  console.log = log
})

describe('GS1 element strings', () => {
  // Fourteen digits with a valid check digit: the weighted sum of the first thirteen is 77, and 3
  // brings it to 80.
  const GTIN = '09521234543213'
  // Elements of fixed length follow one another directly, while open ones need the separator. In
  // the second case 17 takes the six digits 270630, then batch 10 runs up to the separator, and 21
  // takes the rest. In the weight case 3103 takes 000189, which leaves 10 with "L". An asset
  // number loses its first digit after 8004 and replaces the GTIN as the id.
  test.each([
    ['a GTIN alone', `01${GTIN}`, { inventoryId: GTIN }],
    [
      'fixed and open lengths with a separator',
      `01${GTIN}1727063010ABC123${GS}21SER1`,
      { inventoryId: GTIN, expirationDate: '270630', batchNumber: 'ABC123', serialNumber: 'SER1' },
    ],
    ['a symbology identifier', `]C101${GTIN}10A`, { inventoryId: GTIN, batchNumber: 'A' }],
    ['a separator at the start', `${GS}01${GTIN}10A`, { inventoryId: GTIN, batchNumber: 'A' }],
    [
      'separators after fixed lengths',
      `]d201${GTIN}${GS}17270200${GS}21X`,
      { inventoryId: GTIN, expirationDate: '270200', serialNumber: 'X' },
    ],
    ['a weight, which is left out', `01${GTIN}310300018910L`, { inventoryId: GTIN, batchNumber: 'L' }],
    ["a medical device's version", `01${GTIN}8014990000A35${GS}10L`, { inventoryId: GTIN, batchNumber: 'L' }],
    [
      'the numbers of a phone and its SIM',
      [
        `01${GTIN}8040${'1'.repeat(15)}`,
        `8041${'2'.repeat(15)}`,
        `8042${'3'.repeat(32)}`,
        `8043${'4'.repeat(19)}`,
        '21S',
      ].join(GS),
      { inventoryId: GTIN, serialNumber: 'S' },
    ],
    ['an asset number', '8004952012345-ABC', { inventoryId: '952012345-ABC' }],
    ['an asset number after the GTIN', `01${GTIN}8004952012345`, { inventoryId: '952012345' }],
  ])('%s', (_case, code, expected) => {
    // Members that a case does not name are ignored here; the tests with `toEqual` are the strict
    // ones.
    expect(parseSgtin(code, settings())).toMatchObject(expected)
  })

  test('a service relation instance has ten digits at most', () => {
    expect(readElementString('80191234567890')).toEqual([{ ai: '8019', data: '1234567890' }])
    expect(() => readElementString('801912345678901')).toThrow('Malformed element: 8019')
  })

  // February 2027 has 28 days, so 270200 becomes 28/02/27. The strict comparison also shows that
  // the GTIN is not repeated among the fields.
  test('a production date gets slashes, and day 00 is the last of the month', () => {
    expect(parseSgtin(`01${GTIN}11270200`, settings()).gs1Fields).toEqual({ productionDate: '28/02/27' })
  })

  // A code that fails anywhere is returned whole, even if its first elements were readable: the
  // date case has a letter O among its digits, and its GTIN is given up too. Well-formed elements
  // without a GTIN, as in the third case, count as unreadable as well.
  test.each([
    ['an EAN-13 code', '4006381333931'],
    ['the printed form', `(01)${GTIN}(10)A`],
    ['no GTIN', `10ABC${GS}21X`],
    ['13 digits', `019521234543213${GS}10A`],
    ['a GTIN cut short', '0109521234'],
    ['an unknown identifier', `01${GTIN}8999A`],
    ['a batch that is too long', `01${GTIN}10${'A'.repeat(21)}`],
    ['a date that is none', `01${GTIN}1727O63010A`],
    ['text', 'BOX-0042'],
    ['nothing', ''],
  ])('%s comes back as it is', (_case, code) => {
    expect(parseSgtin(code, settings())).toEqual({ inventoryId: code, gs1Fields: {} })
  })

  // Identifiers of two, three and four digits stand side by side, so a reader must find the right
  // length before it takes data. 7003 takes exactly ten digits here, 2706301200, which is why 91
  // can follow without a separator.
  test('identifiers of every length are told apart', () => {
    const code = `00106141412345678908${GS}2401X${GS}392201255${GS}4211521234${GS}7003270630120091Y`
    expect(readElementString(code).map(({ ai, data }) => `${ai}=${data}`)).toEqual([
      '00=106141412345678908',
      '240=1X',
      '3922=01255',
      '421=1521234',
      '7003=2706301200',
      '91=Y',
    ])
  })
})

describe('codes of the plome tenant', () => {
  const plome = settings({ tenantId: 'plome' })
  // The text splits into 01 12345678901234, 17 270630, 11 260601, 10 123456 and 21 000742. Nothing
  // separates batch and serial, so the batch has to stop where 21 begins. The lines below put the
  // same content behind a separator, behind a symbology identifier and into hexadecimal, and want
  // the same record.
  test('an identifier string: the batch ends at the next identifier, the serial loses its zeros', () => {
    const text = '011234567890123417270630112606011012345621000742'
    const expected = {
      inventoryId: '12345678901234',
      expirationDate: '270630',
      productionDate: '260601',
      batchNumber: '123456',
      serialNumber: '742',
    }
    expect(parseSgtin(text, plome)).toMatchObject(expected)
    expect(parseSgtin(`${GS}${text}`, plome)).toMatchObject(expected)
    expect(parseSgtin(`]C1${text}`, plome)).toMatchObject(expected)
    expect(parseSgtin(`]C1${text.replace('21000742', `${GS}21000742`)}`, plome)).toMatchObject(expected)
    expect(parseSgtin(`XHEX${toHex(text)}`, plome)).toMatchObject(expected)
    // The code has five identifiers, yet the fields have twelve members, so the presence of a key
    // does not mean that the code held a value for it.
    expect(Object.keys(parseSgtin(text, plome).gs1Fields)).toHaveLength(12)
  })

  // In this form a tab ends a field, and an empty field does no harm. The id is the fourteen
  // digits after 01, without the "XX" behind them, and the letter before 90 is skipped. Identifier
  // 11 fills `cookDate` here, whereas the untabbed string above gives `productionDate`.
  test('fields between tabs', () => {
    const code = '(01)12345678901234XX\t\tA90-7\t7003150124 18:05\t11150124\t95Z'
    expect(parseSgtin(code.replace('(01)', '01'), plome)).toMatchObject({
      inventoryId: '12345678901234',
      gs1Fields: {
        tradingInformation: '-7',
        expirationDateTime: '150124 18:05',
        cookDate: '150124',
        companyInformation95: 'Z',
      },
    })
  })

  // For this tenant `parseSgtin` throws where it hands the code back for others. Callers have to
  // be ready for that: the random test below still demands a record from `decodeBarcode` for the
  // same tenant.
  test.each([
    ['no GTIN first', '10ABC'],
    ['an identifier twice', '01123456789012341727063017270630'],
    ['company information', '011234567890123491A'],
    ['a batch between tabs', '0112345678901234\t10ABC'],
    ['a field without digits', '0112345678901234\tABC'],
  ])('refuses %s', (_case, code) => {
    expect(() => parseSgtin(code, plome)).toThrow('Invalid GTIN format')
  })
})

describe('tags', () => {
  // The Tag Data Standard's own examples.
  test.each([
    ['SGTIN-96', '3074257BF7194E4000001A85', '80614141123458', '6789'],
    ['SGTIN-198', '3674257BF6B7A659B2C2BF1000000000000000000000000000', '70614141123451', '32a/b'],
    ['SSCC-96', '3174257BF4499602D2000000', '106141412345678908', undefined],
    ['SGLN-96', '3274257BF460720000000190', '0614141123452', undefined],
    ['GRAI-96', '3374257BF40C0E4000000190', '0614141123452400', '400'],
    ['GIAI-96', '3474257BF40000000000162E', '06141415678', undefined],
    ['GSRN-96', '2D74257BF4499602D2000000', '061414112345678902', undefined],
    ['GDTI-96', '2C74257BF460720000000190', '0614141123452400', '400'],
    ['CPI-96', '3C74257BF400C0E680003039', '061414198765', '12345'],
    ['SGCN-96', '3F74F4E4E612640000019907', '401234567890104711', '04711'],
    // A company prefix of twelve digits leaves no room for a reference.
    ['GRAI-96, longest prefix', '3300393243FF740000000000', '06141411324540', '0'],
    ['GRAI-170, longest prefix', '3700393243FF74183100000000000000000000000000', '061414113245401', '01'],
    ['SGLN-96, longest prefix', '320039318D8401FFFFFFFFFF', '0614111234560', undefined],
    ['SGCN-96, longest prefix', '3FE175ADC32764000000000B', '40123451234561', '1'],
    ['GDTI-96, longest prefix', '2C0039318D84000000000190', '0614111234560400', '400'],
  ])('%s', (_scheme, data, inventoryId, serialNumber) => {
    // `toEqual` treats an undefined member like a missing one, so schemes without a serial number
    // fit the same expectation. The raw tag content stays available as `epc`.
    expect(parseEpc({ data, tid: 'E280' }, settings())).toEqual({
      inventoryId,
      serialNumber,
      gs1Fields: { epc: data, tid: 'E280', serialNumber },
    })
  })

  // What cannot be read as a tag scheme comes back as text or unchanged. Partitions run from 0 to
  // 6, and the tag with 7C holds a 7. In the prefix case partition 5 allows seven digits, but the
  // bits give a number above sixteen million. Zeros that pad a text are removed.
  test.each([
    ['a scheme without a code', '350007AB70425D4000000586', true, '350007AB70425D4000000586'],
    ['a tag read in part', '3074257BF7194E40', true, '3074257BF7194E40'],
    ['an asset tag read in part', '3474257BF4', true, '3474257BF4'],
    ['an unknown partition', '307C257BF7194E4000001A85', true, '307C257BF7194E4000001A85'],
    ['a company prefix with a digit too many', '3077FFFFF7194E4000001A85', true, '3077FFFFF7194E4000001A85'],
    ['text on the tag', toHex('BOX42').padEnd(24, '0'), true, 'BOX42'],
    ['text on the tag, without GS1', toHex('BOX42'), false, 'BOX42'],
    ['a GTIN, without GS1', '3074257BF7194E4000001A85', false, '3074257BF7194E4000001A85'],
    ['a prefix with a number', `2704${(1234567).toString(16)}`, false, '1234'],
    ['a prefix without a number', 'QVRAXYZ', true, 'QVRAXYZ'],
  ])('%s', (_case, data, isGs1, inventoryId) => {
    expect(parseEpc({ data }, settings({ isGs1 })).inventoryId).toBe(inventoryId)
  })

  test('the last three digits behind a prefix are trading information', () => {
    // 1234567 is 12D687 in hexadecimal. Read back behind 2704, it splits into the id 1234 and the
    // trading information 567.
    const { gs1Fields } = parseEpc({ data: `2704${(1234567).toString(16)}` }, settings())
    expect(gs1Fields.tradingInformation).toBe('567')
  })

  // `decodeEpc` builds a tag and `parseEpc` reads it. The third argument is the filter value and
  // the fourth the partition, which shifts the border between company prefix and item reference
  // without changing the GTIN. 274877906943 is 2 to the 38th less 1, the largest serial number
  // that an SGTIN-96 can hold.
  test('a GTIN and a serial number become a tag and are read from it again, in every partition', () => {
    expect(decodeEpc('80614141123458', 6789, 3, 5)).toBe('3074257BF7194E4000001A85')
    for (let partition = 0; partition < 7; partition++) {
      const epc = decodeEpc('80614141123458', '274877906943', 0, partition)!
      expect(parseEpc({ data: epc }, settings())).toMatchObject({
        inventoryId: '80614141123458',
        serialNumber: '274877906943',
      })
    }
    // Input that does not fit a tag gives undefined rather than an exception, so callers must
    // check the result.
    expect(decodeEpc('BOX-1', 1)).toBeUndefined()
    expect(decodeEpc('80614141123458', 'A1')).toBeUndefined()
  })

  // The 34 characters between the blanks are cut to 24, E280 and twenty zeros. An empty TID
  // becomes null.
  test('a TID is compared in upper case and up to its 24th digit', () => {
    expect(sanitizeTID(` e280${'0'.repeat(30)} `)).toBe(`E280${'0'.repeat(20)}`)
    expect(sanitizeTID('')).toBeNull()
  })
})

describe('HIBC codes', () => {
  // In "$$52001510X3" flag 5 announces a year and a day of the year: 20015 is 15 January 2020,
  // "10X" is the batch and 3 the check character. Flag 8 puts a two-digit quantity first, so
  // "8053270630LOT1C" gives 5, then flag 3 with the date 270630. A bad quantity stops the reading
  // before the date, which then stays in the batch. Under flag 0 the digit belongs to the month:
  // 0627 is June 2027.
  test.each([
    ['primary line', '+A123BJC5D6E71G', { type: 2, labelerId: 'A123', product: 'BJC5D6E7', uom: 1, check: 'G' }],
    ['framed by asterisks', '*+A123BJC5D6E71G*', { product: 'BJC5D6E7' }],
    [
      'both lines, day of the year',
      '+A99912345/$$52001510X3',
      { type: 1, product: '1234', uom: 5, batch: '10X', check: '3', date: new Date(2020, 0, 15) },
    ],
    ['Julian date first', '+A99912345/24060LOT123C', { batch: 'LOT123', date: new Date(2024, 1, 29) }],
    [
      'quantity, then date',
      '+A99912345/$$8053270630LOT1C',
      { quantity: 5, date: new Date(2027, 5, 30), batch: 'LOT1' },
    ],
    ['a quantity that is none', '+A99912345/$$8+5270630LOT1C', { error: 8, batch: '270630LOT1' }],
    ['month and year', '+A99912345/$$0627LOT1C', { date: new Date(2027, 5, 1), batch: 'LOT1' }],
    ['serial number', '+A99912345/$$+3270630SN7C', { serial: 'SN7', batch: '3270630SN7C' }],
    ['secondary line with its link', '+$$3270630LOT1GX', { type: 3, batch: 'LOT1', link: 'G', check: 'X' }],
    ['not text', 42, { error: 1 }],
    ['asterisks only', '**', { error: 2 }],
    ['another code', 'A99912345', { error: 3 }],
    ['too short', '+A99', { error: 4 }],
    ['three parts', '+A99912345/$$52001510X/16D20111212', { error: 4 }],
    ['a date cut short', '+A99912345/$$327C', { error: 5 }],
  ])('%s', (_case, code, expected) => {
    // Expected dates are built from local parts, as the decoder builds them, so the result does
    // not depend on the machine's time zone.
    expect(HibcDecoder.decode(code)).toMatchObject(expected)
  })

  // The primary line ends in check character G. The secondary line carries its link just before
  // its own check character, so "GX" matches and "HX" does not.
  test('lines belong together by check and link character', () => {
    const primary = HibcDecoder.decode('+A123BJC5D6E71G')
    expect(HibcDecoder.isMatch(primary, HibcDecoder.decode('+$$3270630LOT1GX'))).toBe(true)
    expect(HibcDecoder.isMatch(primary, HibcDecoder.decode('+$$3270630LOT1HX'))).toBe(false)
  })

  test('product, expiry and batch are wanted together', () => {
    // The batch is cut at the hyphen: "LOT1-01" becomes "LOT1".
    expect(parseHibc('+A99912345/$$3270630LOT1-01C')).toEqual({
      inventoryId: '1234',
      expirationDate: '270630',
      batchNumber: 'LOT1',
      parsedFields: { expirationDate: '270630', batchNumber: 'LOT1' },
    })
    // A primary line alone lacks expiry and batch, a secondary line alone lacks the product, and
    // flag 7 says that no date follows.
    for (const code of ['+A123BJC5D6E71G', '+$$3270630LOT1GX', '+A99912345/$$7LOT1C'])
      expect(() => parseHibc(code)).toThrow('Invalid HIBCC format')
  })
})

test('HIBC wins over GS1, and a code that neither reads stays', () => {
  const both = settings({ isHibc: true })
  expect(decodeBarcode('+A99912345/$$3270630LOT1-01C', undefined, both).code).toBe('1234')
  expect(decodeBarcode('010952123454321310A', undefined, both)).toEqual({
    code: '09521234543213',
    gs1Fields: { batchNumber: 'A' },
  })
  expect(decodeBarcode('BOX-1', undefined, both)).toEqual({ code: 'BOX-1', gs1Fields: {} })
})

// Sixteen characters remain once the three of the version are gone. In all other cases the second
// argument, the result decoded so far, is returned.
test('only the isQvra customer drops the version of a 19-character code', () => {
  const scanned = '1234567890123456001'
  expect(dropVersion(scanned, 'decoded', settings({ isQvra: true }))).toBe('1234567890123456')
  expect(dropVersion(scanned, 'decoded', settings())).toBe('decoded')
  expect(dropVersion(`${scanned}1`, 'decoded', settings({ isQvra: true }))).toBe('decoded')
})

test.each([
  ['an item by its pattern', 'BOX-1', false, true],
  ['an item against it', 'CAR-1', false, false],
  ['a location, which has no pattern', 'CAR-1', true, true],
])('%s', (_case, code, isLocation, isValid) => {
  const tenant = { enabled: true, itemPattern: '^BOX' }
  // The process pattern is switched off and would give the opposite answers, so the table shows
  // that the tenant's pattern is the one applied.
  const process: any = { scanSettings: { enabled: false, itemPattern: '^CAR' } }
  expect(isBarcodeValid(code, isLocation, tenant, process)).toBe(isValid)
  // A lone bracket is no valid regular expression; such a pattern lets the code pass instead of
  // throwing.
  expect(isBarcodeValid(code, isLocation, { enabled: true, itemPattern: '(' })).toBe(true)
})

test('labels carry the expiry as a day', () => {
  // The day is taken as written. Converted to local time, midnight UTC would fall on 29 June west
  // of Greenwich.
  expect(encodeGTIN({ tag: 'T', expirationDate: '2027-06-30T00:00:00.000Z' }).expirationDate).toBe('2027-06-30')
  expect(encodeGTIN({ tag: 'T', expirationDate: '' }).expirationDate).toBe('')
})

describe('codes from outside', () => {
  // The clock gives a new seed for each run unless CODE_SEED is set. Adding 1 keeps it from being
  // zero, and a zero state would make the generator below return zero forever.
  const seed = Number(process.env.CODE_SEED) || (Date.now() % 1_000_000) + 1
  let state = seed
  const random = (below: number) => {
    // The product stays below 2 to the 53rd, so the arithmetic is exact and a seed repeats the
    // same sequence.
    state = (state * 48271) % 2147483647
    return state % below
  }
  const samples = [
    `]C101095212345432131727063010ABC${GS}21S`,
    '8004952012345-ABC',
    '+A99912345/$$3270630LOT1-01C',
    '+A99912345/$$+8053270630SN7C',
    '+A99912345/24060LOT123C',
    '3074257BF7194E4000001A85',
    '3674257BF6B7A659B2C2BF1000000000000000000000000000',
    '3174257BF4499602D2000000',
    '3F74F4E4E612640000019907',
    '0112345678901234\t90A\t17270630',
    '0112345678901234172706301011260601212100742',
    `XHEX${toHex('01123456789012342112')}`,
    '2704FFFF',
    '1234567890123456001',
    '',
  ]
  // The emoji takes two code units and `pick` takes one, so codes with half a character occur too.
  const alphabet = `0123456789ABCDEF+$/*\t${GS}(]é€😀,; \0\n`
  const pick = (from: string | string[]) => from[random(from.length)]!
  const noise = () => Array.from({ length: random(40) }, () => pick(alphabet)).join('')
  // Four times out of five a sample is the start, otherwise noise. Half of the codes are then cut,
  // and up to five changes follow, each of which inserts a character or replaces one. The 1 added
  // to the length allows a change at the very end and avoids a remainder by zero for an empty
  // code.
  function makeCode() {
    let code = random(5) ? pick(samples) : noise()
    if (random(2)) code = code.slice(0, random(code.length + 1))
    for (let changes = random(6); changes > 0; changes--) {
      const place = random(code.length + 1)
      code = code.slice(0, place) + pick(alphabet) + code.slice(place + random(2))
    }
    return code
  }

  const isText = (value: unknown) => typeof value === 'string'
  const isOptionalText = (value: unknown) => value === undefined || isText(value)
  // A record needs a text id and fields that are text or undefined. Formatting the dates is part
  // of the check, so a field that makes the formatter throw is caught as well.
  const isRecord = (id: unknown, gs1Fields: object) =>
    isText(id) && Object.values(gs1Fields).every(isOptionalText) && !!formatGs1Dates(gs1Fields)
  // The exact length of each of these members whenever the decoder reports it.
  const hibcMembers = { labelerId: 4, check: 1, link: 1 }

  // The seed stands in the test's name, so a failed run can be repeated by setting CODE_SEED to
  // it.
  test(`random and cut ones always give one record (CODE_SEED=${seed})`, () => {
    const wrong = new Set<string>()
    // Failures are collected instead of thrown, so one bad code does not hide the others, and the
    // set drops repeats.
    const check = (decoder: string, code: string, isRight: () => boolean) => {
      try {
        if (isRight()) return
        wrong.add(`${decoder}: ${JSON.stringify(code)}`)
      } catch (error) {
        wrong.add(`${decoder}: ${JSON.stringify(code)} ${error}`)
      }
    }
    for (let round = 0; round < 5000; round++) {
      const code = makeCode()
      for (const tenantId of ['pellumo', 'plome']) {
        for (const isGs1 of [true, false]) {
          const all = settings({ tenantId, isGs1, isHibc: !!random(2), isQvra: true })
          for (const decode of [() => decodeBarcode(code, undefined, all), () => parseScanInput(code, all)])
            check(`barcode of ${tenantId}`, code, () => {
              const result = decode()
              return isRecord(result.code, result.gs1Fields)
            })
          check('tag', code, () => {
            // An empty code is replaced by "0", so the tag parser is not given empty data.
            // Whatever the content, `epc` must hold it unchanged and the TID must come through.
            const { inventoryId, gs1Fields } = parseEpc({ data: code || '0', tid: 'E280' }, all)
            return isRecord(inventoryId, gs1Fields) && gs1Fields.epc === (code || '0') && gs1Fields.tid === 'E280'
          })
        }
      }
      check('HIBC', code, () => {
        const result = HibcDecoder.decode(code)
        return Object.entries(hibcMembers).every(([member, length]) => {
          const text = result[member as 'check']
          return text === undefined || text.length === length
        })
      })
    }
    // At most ten failures are shown, which keeps the message readable.
    expect([...wrong].slice(0, 10)).toEqual([])
  })
})

test('a pallet of two thousand tags is decoded at once', () => {
  // The tags are built before the clock starts, so the limit of 200 ms covers the parsing alone, a
  // tenth of a millisecond per tag.
  const reads = Array.from({ length: 2000 }, (_, serial) => ({ data: decodeEpc('80614141123458', serial)! }))
  const all = settings()
  const start = performance.now()
  const serials = new Set(reads.map((read) => parseEpc(read, all).serialNumber))
  // Distinct serial numbers show that no tag was skipped or mixed up with another.
  expect(serials.size).toBe(2000)
  expect(performance.now() - start).toBeLessThan(200)
})

// `isItemScan` passes readings of the scanned code to the callback, which says whether one of them
// is a known tag. The first table therefore names the reading that has to be tried, and the second
// the ones that must not be.
describe('where a location is asked for', () => {
  const GTIN = '09521234543213'
  const epc = decodeEpc(GTIN, 7)!
  test.each([
    ['its tag', 'BOX-1', 'BOX-1'],
    ['a GS1 label with other batch', `01${GTIN}10OTHER`, GTIN],
    ['its EPC', epc, GTIN],
    ['its EPC where GS1 is off', toHex('BOX1LEFTSIDE'), 'BOX1LEFTSIDE', { isGs1: false }],
    ['hexadecimal text', `XHEX${toHex('BOX-1')}`, 'BOX-1'],
    ['a HIBC label, beside GS1', '+A99912345/$$3270630LOT1-01C', '1234', { isHibc: true }],
    ['a label with a version', 'ABCDEFGHIJKLMNOP001', 'ABCDEFGHIJKLMNOP', { isQvra: true }],
    ['a label with several values', 'SKU-9;BOX-1', 'BOX-1'],
  ])('an item is known by %s', (_case, scanned, tag, given: Partial<CodeSettings> = {}) => {
    expect(isItemScan(scanned, (code) => code === tag, settings(given))).toBe(true)
  })

  // Here a loose reading would take something else for an item: "A-03" is merely the front of the
  // shelf's code, and 3131 would be "11" as hexadecimal. Behind 414 stands a location number, and
  // the record id has 24 hexadecimal digits, just as many as a 96-bit tag.
  test.each([
    ['a shelf', 'A-03-03', 'A-03'],
    ['digits that would be text as hexadecimal', '3131', '11'],
    ['a GS1 location number', '4149521234000012', '9521234000012'],
    ['a record id', '64b7f0c2a1b2c3d4e5f60718', 'BOX-1'],
  ])('%s is none', (_case, scanned, tag) => {
    expect(isItemScan(scanned, (code) => code === tag, settings())).toBe(false)
  })
})
