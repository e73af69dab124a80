/*
 * Builds the sample stock: locations as a constant, and items, the batches or units lying at each
 * place, their history and the kits through one function. Compact tables list goods with what lies
 * where, and a loop expands each entry into one item, one variant for each row and some history
 * notes; a second loop adds the tagged garments. The kits come last because they look their items
 * up in the finished list. An entry's position matters: it sets the GTIN of trade goods, the age
 * of records and the people in the history.
 */
import type { Gs1Fields } from '../../src/constants/records'
import {
  DEFAULT_LOCATION,
  type Item,
  type StockVariant,
  type StoredHistory,
  type StoredKit,
  type StoredLocation,
  WRITE_OFF_LOCATION,
} from '../data'
import { newKitComponents } from '../records'
import { AIRWAY_SET, dayFrom, EMERGENCY_BAG, gtin, sgtin96, textEpc, tidOf } from './codes'
import { labels } from './configuration'

/**
 * The main warehouse gets 27 shelves, three aisles by three bays by three levels, from 'A-01-01'
 * to 'C-03-03', and then four named areas. The key becomes `root` of its locations. The tables
 * below and the orders seed repeat these names as plain strings, so a renamed place has to be
 * renamed there too.
 */
const SITES: Record<string, string[]> = {
  'Main warehouse': [
    ...['A', 'B', 'C'].flatMap((aisle) =>
      ['01', '02', '03'].flatMap((bay) => [1, 2, 3].map((level) => `${aisle}-${bay}-0${level}`)),
    ),
    'RECEIVING',
    'PACKING',
    'DISPATCH',
    'QUARANTINE',
  ],
  'Cold store': ['COLD-01', 'COLD-02'],
  Laundry: ['LINEN-01', 'LINEN-02', 'LINEN-03', 'LINEN-04'],
  Wards: ['TROLLEY-1', 'TROLLEY-2', 'THEATRE-2'],
  'Property room': ['PC-0012', 'PC-0034', 'PC-0077', 'PC-8888', 'DC022', 'VEHICLE-07'],
}

/**
 * The two locations named by constants come first and have no root. Ids are the lower-cased name,
 * so 'COLD-01' becomes 'location-cold-01', and names must differ in more than case.
 */
export const locations: StoredLocation[] = [
  ...[DEFAULT_LOCATION, WRITE_OFF_LOCATION].map((name) => ({ name })),
  ...Object.entries(SITES).flatMap(([root, names]) => names.map((name) => ({ name, root }))),
].map((location) => ({ _id: `location-${location.name.toLowerCase()}`, ...location }))

/** One line of a batch or unit: place, quantity, days until it expires, and its numbers. */
type Lying = [
  place: string,
  quantity: number,
  expiresIn?: number,
  more?: Gs1Fields & { condition?: string; disposeIn?: number },
]

interface Listed {
  sku: string
  name: string
  category: string
  supplier?: string
  /**
   * Further item fields. They are spread after the basic ones, so they can override those, but not
   * the two times.
   */
  more?: Partial<Item>
  /**
   * Left out where nothing is in stock, as for WIPES-80, or where the units are made elsewhere, as
   * for the scrub top.
   */
  lying?: Lying[]
}

/**
 * Taken by position from labels; the gap skips the third.
 */
const [fragile, cold, , sterile] = labels
/**
 * box(100, 4800) sets a box of 100 and a pallet of 4800. box(100) leaves the pallet keys out
 * altogether, because spreading undefined adds nothing.
 */
const box = (defaultQuantity: number, defaultSecondaryQuantity?: number) => ({
  defaultQuantity,
  unitName: 'box',
  ...(defaultSecondaryQuantity && { defaultSecondaryQuantity, secondaryUnitName: 'pallet' }),
})

/** The numbers of a tagged unit. */
const tagged = (reference: number, serial: number) => ({
  serialNumber: String(serial),
  tid: tidOf(serial),
  epc: sgtin96(gtin(reference), serial),
})

/**
 * The deliveries of the orders seed spell out the same three supplier names, so a change here has
 * to be made there too.
 */
const NORDMED = 'Nordmed Supply'
const ALBA = 'Alba Diagnostics'
const FERRO = 'Ferro Tools'

/** Goods that bear a GTIN; its item reference is their place in this list, from 101 on. */
const TRADE_ITEMS: Listed[] = [
  {
    sku: 'GLV-M',
    name: 'Nitrile gloves, powder-free, size M',
    category: 'CONSUMABLES',
    supplier: NORDMED,
    more: { ...box(100, 4800), price: 0.12, preferredStorageLocation: 'A-01-01' },
    lying: [
      ['A-01-01', 1200, 410, { batchNumber: 'N2611' }],
      ['A-01-02', 600, 62, { batchNumber: 'N2504' }],
    ],
  },
  {
    sku: 'GLV-L',
    name: 'Nitrile gloves, powder-free, size L',
    category: 'CONSUMABLES',
    supplier: NORDMED,
    more: { ...box(100, 4800), price: 0.12, preferredStorageLocation: 'A-01-01' },
    lying: [['A-01-01', 900, 395, { batchNumber: 'N2612' }]],
  },
  {
    sku: 'SYR-10',
    name: 'Syringe 10 ml, luer lock',
    category: 'CONSUMABLES',
    supplier: NORDMED,
    more: { ...box(50, 2000), price: 0.18, labels: [sterile!], preferredStorageLocation: 'A-01-03' },
    lying: [
      ['A-01-03', 350, 720, { batchNumber: 'S1180' }],
      ['A-02-01', 100, 21, { batchNumber: 'S1042' }],
      ['QUARANTINE', 40, -12, { batchNumber: 'S0977' }],
    ],
  },
  {
    sku: 'NDL-21',
    name: 'Injection needle 21G, green',
    category: 'CONSUMABLES',
    supplier: NORDMED,
    more: { ...box(100), price: 0.05, labels: [sterile!] },
    lying: [['A-01-03', 800, 540, { batchNumber: 'K3391' }]],
  },
  {
    sku: 'SAL-500',
    name: 'Saline solution 0.9 %, 500 ml',
    category: 'CONSUMABLES',
    supplier: NORDMED,
    more: { ...box(12, 480), price: 1.9, labels: [fragile!], '_tolerance(days)': 30 },
    lying: [
      ['A-02-02', 96, 200, { batchNumber: 'F7720' }],
      ['A-02-03', 24, 75, { batchNumber: 'F7688' }],
    ],
  },
  {
    sku: 'MSK-FFP2',
    name: 'Respirator FFP2 with valve',
    category: 'CONSUMABLES',
    supplier: NORDMED,
    more: { ...box(20, 1200), price: 0.85 },
    lying: [['A-02-01', 460, 900, { batchNumber: 'M0612' }]],
  },
  {
    sku: 'DRS-10',
    name: 'Wound dressing 10 × 10 cm',
    category: 'CONSUMABLES',
    supplier: NORDMED,
    more: { ...box(25), price: 0.64, labels: [sterile!] },
    lying: [['A-02-01', 175, 333, { batchNumber: 'W5501' }]],
  },
  {
    sku: 'AIR-3',
    name: 'Oropharyngeal airway, size 3',
    category: 'CONSUMABLES',
    supplier: NORDMED,
    more: { ...box(10), price: 1.1 },
    lying: [['A-03-01', 60, 640, { batchNumber: 'A2207' }]],
  },
  {
    sku: 'TRP-HS',
    name: 'Troponin rapid test',
    category: 'DIAGNOSTICS',
    supplier: ALBA,
    more: {
      ...box(20),
      price: 14.5,
      labels: [cold!],
      storageClass: 'COLD_2_TO_8_C',
      preferredStorageLocation: 'COLD-01',
    },
    lying: [
      ['COLD-01', 80, 25, { batchNumber: 'T9901' }],
      ['COLD-02', 40, 140, { batchNumber: 'T9914' }],
    ],
  },
  {
    sku: 'GLU-50',
    name: 'Glucose test strips, tube of 50',
    category: 'DIAGNOSTICS',
    supplier: ALBA,
    more: { ...box(6), price: 19.9 },
    lying: [['COLD-01', 36, 88, { batchNumber: 'G4410' }]],
  },
  {
    sku: 'INS-100',
    name: 'Insulin pen, 3 ml',
    category: 'DIAGNOSTICS',
    supplier: ALBA,
    more: {
      price: 8.4,
      labels: [cold!],
      storageClass: 'COLD_2_TO_8_C',
      mandatoryFields: [{ name: 'batchNumber', mandatoryField: true }],
    },
    lying: [['COLD-02', 50, 45, { batchNumber: 'I0077', disposeIn: 40 }]],
  },
  {
    sku: 'TOP-M',
    name: 'Scrub top, blue, size M',
    category: 'TEXTILES',
    supplier: 'Vestiko',
    more: { price: 11.2, preferredStorageLocation: 'LINEN-01' },
  },
  {
    sku: 'PMP-2',
    name: 'Infusion pump, two channels',
    category: 'EQUIPMENT',
    supplier: 'Helio Systems',
    more: { price: 1450, trackBy: 'SINGLE' },
    lying: [70211, 70212, 70213, 70214].map((serial, i) => [
      i < 2 ? 'B-01-01' : 'THEATRE-2',
      1,
      undefined,
      tagged(113, serial),
    ]),
  },
  {
    sku: 'HND-5',
    name: 'Rugged handheld, 5 inch',
    category: 'EQUIPMENT',
    supplier: 'Vestiko',
    more: { price: 620, trackBy: 'SINGLE' },
    lying: [
      ['B-01-02', 1, undefined, { serialNumber: '30011', imei: '490154203237518' }],
      ['B-01-02', 1, undefined, { serialNumber: '30012', imei: '356938035643809' }],
    ],
  },
]

/** Goods, kits and things that the warehouse labels itself. */
const OWN_ITEMS: (Listed & { tag: string })[] = [
  {
    tag: 'BOLT-M8',
    sku: 'W-1008',
    name: 'Hexagon bolt M8 × 40, zinc plated',
    category: 'WORKSHOP',
    supplier: FERRO,
    more: { ...box(200), price: 0.09 },
    lying: [['B-02-01', 1400]],
  },
  {
    tag: 'NUT-M8',
    sku: 'W-1108',
    name: 'Hexagon nut M8, zinc plated',
    category: 'WORKSHOP',
    supplier: FERRO,
    more: { ...box(200), price: 0.04 },
    lying: [['B-02-01', 1600]],
  },
  {
    tag: 'WASHER-M8',
    sku: 'W-1208',
    name: 'Washer M8, stainless',
    category: 'WORKSHOP',
    supplier: FERRO,
    more: { price: 0.02 },
    lying: [['B-02-01', 900]],
  },
  {
    tag: 'CASTER-75',
    sku: 'W-2075',
    name: 'Castor wheel 75 mm with brake',
    category: 'WORKSHOP',
    supplier: FERRO,
    more: { price: 6.8 },
    lying: [['B-02-02', 34]],
  },
  {
    tag: 'CABLE-IEC',
    sku: 'W-3010',
    name: 'Mains cable, hospital grade, 3 m',
    category: 'WORKSHOP',
    supplier: FERRO,
    more: { price: 9.5 },
    lying: [
      ['B-02-03', 48],
      ['B-02-02', 6, undefined, { condition: 'USED' }],
    ],
  },
  {
    tag: 'BATT-AA',
    sku: 'W-3020',
    name: 'Battery AA, alkaline',
    category: 'WORKSHOP',
    supplier: FERRO,
    more: { ...box(40), price: 0.35 },
    lying: [['B-02-03', 320, 1100]],
  },
  {
    tag: 'FUSE-5A',
    sku: 'W-3031',
    name: 'Fuse 5 A, slow',
    category: 'WORKSHOP',
    supplier: FERRO,
    more: { price: 0.4 },
    lying: [['B-02-03', 8]],
  },
  {
    tag: 'TAPE-50',
    sku: 'P-0050',
    name: 'Packing tape 50 mm, clear',
    category: 'CONSUMABLES',
    more: { ...box(36), price: 1.2 },
    lying: [['PACKING', 72]],
  },
  {
    tag: 'CARTON-M',
    sku: 'P-0101',
    name: 'Shipping carton, medium',
    category: 'CONSUMABLES',
    more: { price: 0.7 },
    lying: [['PACKING', 260]],
  },
  {
    tag: 'LABEL-50X25',
    sku: 'P-0200',
    name: 'Label roll 50 × 25 mm',
    category: 'CONSUMABLES',
    more: { price: 3.4 },
    lying: [['PACKING', 18]],
  },
  {
    tag: 'GUIDEWIRE35',
    sku: 'GW-035',
    name: 'Guide wire 0.035 in, 150 cm',
    category: 'INSTRUMENTS',
    supplier: ALBA,
    more: { price: 42, labels: [sterile!] },
    lying: [['A-03-02', 25, 260, { batchNumber: 'GW2201' }]],
  },
  {
    tag: 'CLAMP-18',
    sku: 'I-0018',
    name: 'Artery clamp, curved, 18 cm',
    category: 'INSTRUMENTS',
    more: { price: 23 },
    lying: [
      ['A-03-02', 16],
      ['THEATRE-2', 4],
    ],
  },
  {
    tag: 'SCISSORS-14',
    sku: 'I-0114',
    name: 'Surgical scissors, 14 cm',
    category: 'INSTRUMENTS',
    more: { price: 18.5 },
    lying: [['A-03-02', 22]],
  },
  {
    tag: 'STAPLER-OLD',
    sku: 'I-0900',
    name: 'Skin stapler, first series',
    category: 'INSTRUMENTS',
    more: { status: 'ARCHIVED' as const },
  },
  {
    tag: 'WIPES-80',
    sku: 'C-0080',
    name: 'Disinfectant wipes, tub of 80',
    category: 'CONSUMABLES',
    supplier: NORDMED,
    more: { price: 4.6 },
  },

  // A parent with its children: the trolley and what stands on it.
  {
    tag: 'CART07',
    sku: 'E-0700',
    name: 'Resuscitation trolley 7',
    category: 'EQUIPMENT',
    more: { isAsset: true },
    lying: [['THEATRE-2', 1]],
  },
  {
    tag: 'DEFIB12',
    sku: 'E-0712',
    name: 'Defibrillator 12',
    category: 'EQUIPMENT',
    more: { isAsset: true, parentLink: 'CART07', price: 2100 },
    lying: [['THEATRE-2', 1, undefined, { serialNumber: '88012' }]],
  },
  {
    tag: 'MONITOR31',
    sku: 'E-0731',
    name: 'Patient monitor 31',
    category: 'EQUIPMENT',
    more: { isAsset: true, parentLink: 'CART07', price: 1650 },
    lying: [['THEATRE-2', 1]],
  },

  // Kits: the bag holds loose items and a smaller kit.
  {
    tag: AIRWAY_SET,
    sku: 'KIT-A',
    name: 'Airway set',
    category: 'EQUIPMENT',
    more: {
      isKit: true,
      kitComponents: [
        { tag: gtin(108), quantity: 2 },
        { tag: 'SCISSORS-14', quantity: 1 },
      ],
    },
    lying: [['C-01-01', 1, undefined, { serialNumber: 'AIR-501' }]],
  },
  {
    tag: EMERGENCY_BAG,
    sku: 'KIT-E',
    name: 'Emergency bag',
    category: 'EQUIPMENT',
    more: {
      isKit: true,
      kitComponents: [
        { tag: gtin(101), quantity: 10 },
        { tag: gtin(107), quantity: 5 },
        { tag: 'CLAMP-18', quantity: 1 },
        { tag: AIRWAY_SET, quantity: 1 },
      ],
    },
    lying: [['C-01-01', 1, undefined, { serialNumber: 'BAG-301' }]],
  },

  // Custody: wristbands and the property of those who wear them.
  {
    tag: 'WB20417',
    sku: 'WB',
    name: 'Wristband 20417',
    category: 'EQUIPMENT',
    more: { isAsset: true, type: 'wristband' },
    lying: [['PC-0012', 1]],
  },
  {
    tag: 'WB20418',
    sku: 'WB',
    name: 'Wristband 20418',
    category: 'EQUIPMENT',
    more: { isAsset: true, type: 'wristband' },
    lying: [['PC-0034', 1]],
  },
  {
    tag: 'BAG4471',
    sku: 'BAG',
    name: 'Property bag 4471, red holdall',
    category: 'EQUIPMENT',
    more: { isAsset: true, parentLink: 'WB20417' },
    lying: [['PC-0012', 1]],
  },
  {
    tag: 'BAG4472',
    sku: 'BAG',
    name: 'Property bag 4472, documents',
    category: 'EQUIPMENT',
    more: { isAsset: true, parentLink: 'WB20417' },
    lying: [['PC-0012', 1]],
  },
  {
    tag: 'BAG4480',
    sku: 'BAG',
    name: 'Property bag 4480, rucksack',
    category: 'EQUIPMENT',
    more: { isAsset: true, parentLink: 'WB20418' },
    lying: [['PC-0034', 1]],
  },
  {
    tag: 'BAG4491',
    sku: 'BAG',
    name: 'Property bag 4491, suitcase',
    category: 'EQUIPMENT',
    more: { isAsset: true },
    lying: [['PC-0034', 1]],
  },
  {
    tag: 'BAG4492',
    sku: 'BAG',
    name: 'Property bag 4492, phone and keys',
    category: 'EQUIPMENT',
    more: { isAsset: true },
    lying: [['PC-0034', 1]],
  },
  {
    tag: 'BAG4493',
    sku: 'BAG',
    name: 'Property bag 4493, instrument case',
    category: 'EQUIPMENT',
    more: { isAsset: true },
    lying: [['PC-0034', 1]],
  },
  // On no list, so that the bag can change hands at any time.
  ...['20419', '20420'].map((number) => ({
    tag: `WB${number}`,
    sku: 'WB',
    name: `Wristband ${number}`,
    category: 'EQUIPMENT',
    more: { isAsset: true, type: 'wristband' },
    lying: [['PC-0012', 1]] satisfies Lying[],
  })),
  {
    tag: 'BAG4495',
    sku: 'BAG',
    name: 'Property bag 4495, coat',
    category: 'EQUIPMENT',
    more: { isAsset: true, parentLink: 'WB20419' },
    lying: [['PC-0012', 1]],
  },
  {
    tag: 'GOWN-WORN',
    sku: 'L-9001',
    name: 'Theatre gown, worn out',
    category: 'TEXTILES',
    lying: [['QUARANTINE', 12, undefined, { disposeIn: 10 }]],
  },
  {
    tag: 'SHEET-WORN',
    sku: 'L-9002',
    name: 'Bed sheet, worn out',
    category: 'TEXTILES',
    lying: [['QUARANTINE', 30, undefined, { disposeIn: -5 }]],
  },
]

/** Tagged garments: enough for a full pallet in front of the reader. */
const SCRUB_TOP = gtin(112)
/**
 * Divides evenly over the four LINEN places, 500 each. A larger number would name 'LINEN-05',
 * which is no location in SITES.
 */
const SCRUB_TOPS = 2000

/**
 * Authors of the history notes, chosen by remainder, so their number and order decide who did
 * what. The first two are also entries in the seeded users.
 */
const PEOPLE = ['Ana Ferrer', 'Ben Hughes', 'Carla Moreno', 'Dev Patel']

/**
 * Makes new arrays on each call and dates everything from `now`. The items are shallow copies:
 * labels and kitComponents are the very objects from the tables above, so changing them in a
 * returned item would show in the next call's items as well.
 */
export function stock(now: number) {
  const items: Item[] = []
  const variants: StockVariant[] = []
  const history: StoredHistory[] = []
  const ago = (hours: number) => new Date(now - hours * 3_600_000).toISOString()

  // `person` may be any whole number from 0 up; the remainder picks the name, so 5 gives the
  // second one. Notes are added in any order and sorted at the end.
  const note = (itemId: string, hours: number, person: number, type: string, message: string) =>
    history.push({ itemId, type, user: PEOPLE[person % PEOPLE.length]!, message, time: ago(hours) })

  // The GTIN follows from the place in the list: gloves M are 101, the scrub top 112, the infusion
  // pump 113. Kits, orders, SCRUB_TOP and the pump's tagged numbers name goods by these
  // references, so add new trade goods at the end. OWN_ITEMS bring a tag of their own.
  const listed = [...TRADE_ITEMS.map((item, i) => ({ ...item, tag: gtin(101 + i) })), ...OWN_ITEMS]
  listed.forEach(({ tag, sku, name, category, supplier, more, lying = [] }, i) => {
    const _id = `item-${tag.toLowerCase()}`
    // The list starts with what was handled last.
    const age = 2 + i * 5
    // The first item was changed 2 hours ago and created 2002 hours ago, the next 7 and 2007.
    items.push({
      _id,
      tag,
      sku,
      _sku: sku,
      name,
      category,
      supplier,
      ...more,
      createdAt: ago(age + 2000),
      updatedAt: ago(age),
    })
    note(_id, age + 2000, i, 'event', 'Item created')
    // A row may stop after the quantity, which is why the fourth part defaults to an empty object.
    // disposeIn is split off because it is a number of days and has to become a date; the
    // remaining fields go into the variant as they are.
    lying.forEach(([locationName, quantity, expiresIn, { disposeIn, ...fields } = {}], n) => {
      // The days are compared with undefined, so 0 would still give a date, and -12 gives one in
      // the past; without a number the key is missing. Assets get a tag number of 900,000 plus
      // their index, well away from the garments' serials 1 to 2000 and the pumps' 70211 to 70214.
      // `fields` is spread later, so numbers given in a row win.
      variants.push({
        _id: `variant-${tag.toLowerCase()}-${n + 1}`,
        inventoryId: _id,
        locationName,
        quantity,
        variantStatus: 'ACTIVE',
        ...(expiresIn !== undefined && { expirationDate: dayFrom(now, expiresIn) }),
        ...(disposeIn !== undefined && { disposalDate: dayFrom(now, disposeIn) }),
        ...(more?.isAsset && { tid: tidOf(900_000 + i), epc: textEpc(tag) }),
        ...fields,
        updatedAt: ago(age + n),
      })
      // Hours count backwards, so a further row is an hour later: gloves M went in 92 hours ago at
      // A-01-01 and 91 hours ago at A-01-02.
      note(_id, age + 90 - n, i + n + 1, 'goods-in', `${quantity} put in at ${locationName}`)
    })
    // Items 0, 4, 8 and so on get a comment about their first place. The check of lying[0] passes
    // over those without rows.
    if (i % 4 === 0 && lying[0]) note(_id, age, i + 2, 'comment', `Counted at ${lying[0][0]}, all there`)
  })

  // This item has no rows in the table, so the units below are its whole stock. It is found by
  // GTIN 112, so it must stay twelfth in TRADE_ITEMS.
  const scrubTop = items.find(({ tag }) => tag === SCRUB_TOP)!
  for (let serial = 1; serial <= SCRUB_TOPS; serial++) {
    // Serial minus one keeps 500 in the first place: 1 to 500 lie in LINEN-01, 501 starts LINEN-02
    // and 2000 ends LINEN-04. Each garment is a variant of quantity 1, since each has its own tag.
    variants.push({
      _id: `variant-top-${serial}`,
      inventoryId: scrubTop._id,
      locationName: `LINEN-0${1 + Math.floor((serial - 1) / 500)}`,
      quantity: 1,
      variantStatus: 'ACTIVE',
      ...tagged(112, serial),
      updatedAt: scrubTop.updatedAt!,
    })
  }
  note(scrubTop._id, 60, 3, 'goods-in', `${SCRUB_TOPS} tagged pieces came back from the laundry`)
  // toISOString gives times of equal length in UTC, so comparing them as text puts the oldest
  // first.
  history.sort((a, b) => (a.time < b.time ? -1 : 1))
  return { items, variants, history, kits: kits(items) }
}

/** The instances of kits in stock: the bag is filled in part. */
function kits(items: Item[]): StoredKit[] {
  // What has been put into the kits, by component tag, one object for each unit. Four gloves from
  // two batches stand against the ten that the bag's recipe asks for, and the dressings are
  // missing. An empty object is a unit without a batch number. The tags are not divided by kit, so
  // a component used in both kits would show as held in both.
  const held: Record<string, Record<string, string>[]> = {
    [gtin(101)]: ['N2504', 'N2504', 'N2611', 'N2611'].map((batchNumber) => ({ batchNumber })),
    [gtin(108)]: [{}, {}],
    'CLAMP-18': [{}],
  }
  // Kit tag to serial number, the same as on the kits' rows in OWN_ITEMS. An object holds one
  // serial number for a tag, so a second bag would need another structure.
  const instances = { [EMERGENCY_BAG]: 'BAG-301', [AIRWAY_SET]: 'AIR-501' }
  return Object.entries(instances).map(([kitTag, serialNumber]) => {
    const kit = items.find(({ tag }) => tag === kitTag)!
    const components = newKitComponents(items, kit).map((component) => {
      // A component that `held` does not name gets an empty list, and so a quantityHas of 0. Units
      // are counted from 0 here, variants from 1.
      const scannedItems = (held[component.tag] ?? []).map((unit, i) => ({
        _id: `unit-${component.tag}-${i}`,
        ...unit,
      }))
      return { ...component, quantityHas: scannedItems.length, scannedItems }
    })
    return { _id: `kit-${serialNumber.toLowerCase()}`, inventoryId: kit._id, serialNumber, components }
  })
}
