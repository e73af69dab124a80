/*
 * Builds the sample work that goes with the seeded stock: orders of several kinds, counts, sales
 * events, custody orders and deliveries. A call takes a clock value and the finished item list;
 * local helpers then turn short [tag, quantity] pairs into full records by looking each tag up in
 * that list, so the items have to be built first and contain the tags named here. Times are
 * counted back from `now`, which keeps the data recent whenever it is made. Records are tied
 * together by strings such as flowId, eventId and deliveryNumber.
 */
import type { CustomerOrderItem, FlowOrder, FlowOrderItem, PosEvent, StockCheck } from '../../src/constants/records'
import type { Data, Item, StoredCustodyOrder, StoredOrder, StoredPalletLine, StoredStockCheckJob } from '../data'
import { newStepStatus } from '../records'
import { EMERGENCY_BAG, gtin } from './codes'
import { flows, teams } from './configuration'

type UnderWay = Pick<
  Data,
  | 'flowOrders'
  | 'flowStockChecks'
  | 'stockChecks'
  | 'orders'
  | 'custodyOrders'
  | 'posEvents'
  | 'cateringEvents'
  | 'mealCards'
  | 'deliveries'
  | 'palletLines'
>

/** What is under way in the warehouse: orders, checks, events and deliveries. */
export function orders(now: number, items: Item[]): UnderWay {
  const ago = (hours: number) => new Date(now - hours * 3_600_000).toISOString()
  // The `!` hides a missing tag from the compiler; the callers then read a property of undefined
  // and throw, so a mistyped tag stops the seeding at once.
  const itemOf = (tag: string) => items.find((item) => item.tag === tag)!
  // Creation lies 30 hours before the last change: times(1) says created 31 hours ago, updated 1
  // hour ago.
  const times = (hours: number) => ({ createdAt: ago(hours + 30), updatedAt: ago(hours) })

  const steps = (flowId: string) => newStepStatus(flows.find(({ _id }) => _id === flowId)!)

  // Makes an order and its lines for a flow: 'WS-2042' becomes 'order-ws-2042' with the line
  // 'line-ws-2042-1', so order codes have to be unique. `who` is spread after the base values and
  // before the times and lines, so it can replace the status but not those. An empty `lines`, as
  // for RT-77, gives an order without lines.
  function flowOrder(
    flowId: string,
    orderCode: string,
    hours: number,
    who: Partial<FlowOrder>,
    lines: [string, number][],
  ) {
    const orderItems = lines.map(([tag, quantity], i): FlowOrderItem => {
      const { _id, name, sku, category, preferredStorageLocation, trackBy, defaultQuantity } = itemOf(tag)
      const details = { _id, tag, name, sku, category, preferredStorageLocation, trackBy, defaultQuantity }
      const line = { _id: `line-${orderCode.toLowerCase()}-${i + 1}`, quantity, name, stepStatus: steps(flowId) }
      // Both details point to one object. Putting a new object in inventoryDetails, as is done for
      // WS-2043, leaves the original as it was; changing a property inside it would change both.
      return { ...line, inventoryId: _id, inventoryDetails: details, originalInventoryDetails: details }
    })
    const order = { _id: `order-${orderCode.toLowerCase()}`, flowId, orderCode, status: 'pending' as const }
    return { ...order, ...who, ...times(hours), orderItems, stepStatus: steps(flowId) }
  }

  const cardiology = { customerName: 'Cardiology ward', customerCode: 'team-cardiology', contactName: 'Marta Vidal' }
  const theatre = { customerName: 'Operating theatre 2', customerCode: 'team-theatre' }
  // Kept out of the list so that its first line can be altered. That line ends with a name as its
  // only detail, while inventoryId and originalInventoryDetails still say which syringe it was
  // made from.
  const anySyringe = flowOrder('flow-ward-supply', 'WS-2043', 9, theatre, [
    [gtin(103), 50],
    ['CLAMP-18', 2],
  ])
  // Ordered by product code: any item that bears it will do.
  for (const line of anySyringe.orderItems.slice(0, 1)) line.inventoryDetails = { name: line.name }

  const flowOrders: FlowOrder[] = [
    flowOrder('flow-ward-supply', 'WS-2041', 1, { ...cardiology, notes: 'Trolley 1 stands at the lift.' }, [
      [gtin(101), 100],
      [gtin(107), 25],
      ['BATT-AA', 8],
    ]),
    flowOrder('flow-ward-supply', 'WS-2042', 4, cardiology, [[gtin(105), 12]]),
    anySyringe,
    flowOrder('flow-ward-supply', 'WS-2044', 11, theatre, [['WASHER-M8', 1]]),
    flowOrder(
      'flow-home-delivery',
      'HD-318',
      2,
      { customerName: 'Jordi Puig', customerEmail: 'jordi.puig@mail.example' },
      [
        [gtin(110), 2],
        [gtin(102), 100],
      ],
    ),
    flowOrder(
      'flow-home-delivery',
      'HD-319',
      6,
      { customerName: 'Helen Carter', customerEmail: 'helen@mail.example', contactName: 'Helen Carter' },
      [[gtin(113), 1]],
    ),
    flowOrder('flow-returns', 'RT-77', 5, { customerName: 'Outpatient clinic' }, []),
  ]

  // The id comes from the name: 'Cold store, week 1' becomes 'job-cold-store-week-1'. Equal names
  // would give equal ids.
  const job = (flowId: string, stockCheckName: string, description: string, hours: number): StoredStockCheckJob => ({
    _id: `job-${stockCheckName.toLowerCase().replace(/\W+/g, '-')}`,
    flowId,
    stockCheckName,
    description,
    status: 'pending',
    ...times(hours),
    users: [],
  })

  // Status and users are given separately and have to agree: the finished check lists a user with
  // isComplete true, the one in progress a user with false, and the pending ones nobody.
  const check = (
    name: string,
    status: StockCheck['status'],
    hours: number,
    users: StockCheck['users'],
  ): StockCheck => ({
    _id: `check-${name.toLowerCase().replace(/\W+/g, '-')}`,
    name,
    status,
    updatedAt: ago(hours),
    users,
  })

  // Makes an order that nobody has picked yet, with status '0' and filledQuantity 0. isKit decides
  // which code a line carries: the emergency bag gets kitCode 'KIT-E' and category 'kit', gloves
  // get productCode 'GLV-M' and 'product'. The item's own category is not used.
  function goodsOut(orderCode: string, hours: number, customerName: string, lines: [string, number][]): StoredOrder {
    const made = lines.map(([tag, quantity], i): CustomerOrderItem => {
      const { sku, name, isKit, defaultQuantity, defaultSecondaryQuantity } = itemOf(tag)
      return {
        _id: `line-${orderCode.toLowerCase()}-${i + 1}`,
        tag,
        ...(isKit ? { kitCode: sku } : { productCode: sku }),
        productName: name ?? tag,
        category: isKit ? 'kit' : 'product',
        quantity,
        filledQuantity: 0,
        defaultQuantity,
        defaultSecondaryQuantity,
      }
    })
    const order = { _id: `order-${orderCode.toLowerCase()}`, orderCode, customerName, status: '0' as const }
    return { ...order, ...times(hours), lines: made }
  }

  // One line names only the product code, as some customers order.
  const withoutTag = goodsOut('SO-1003', 7, 'Clínica Bellver', [
    ['TAPE-50', 6],
    ['CABLE-IEC', 2],
  ])
  // Index 1 is the cable, which keeps productCode 'W-3010'.
  delete withoutTag.lines[1]!.tag

  // Starts from an unpicked order and closes it: lines are filled to their quantity, and status
  // '1' overrides the '0' because it comes after the spread. `team` is an index into teams, so 2
  // is the outpatient clinic. The eventId has to match an id in posEvents below.
  function sale(number: number, hours: number, team: number, lines: [string, number][]): StoredOrder {
    const order = goodsOut(`POS-${number}`, hours, teams[team]!.name, lines)
    for (const line of order.lines) line.filledQuantity = line.quantity
    const customer = { customerCode: teams[team]!._id, customer: { name: teams[team]!.name } }
    return { ...order, ...customer, status: '1', eventId: 'event-open-day', isReturn: false }
  }

  // productCode holds the item's name here, not its sku, and the item's id appears under two keys.
  const property = (tag: string, location: string) => {
    const { _id, name } = itemOf(tag)
    return { _id: `entry-${tag.toLowerCase()}`, property_id: _id, inventory_id: _id, tag, productCode: name, location }
  }
  function plainCustody(
    orderCode: string,
    kind: StoredCustodyOrder['kind'],
    hours: number,
    bags: string[],
  ): StoredCustodyOrder {
    // `location` comes after the spread, so the list replaces the single string from property().
    // The stock seed puts these bags at PC-0034 as well.
    const orderItems = bags.map((tag) => ({ ...property(tag, 'PC-0034'), status: '0' as const, location: ['PC-0034'] }))
    const details = { isComplex: false, orderDetails: { status: '0' as const, moveTo: 'DISPATCH' }, orderItems }
    return { _id: `order-${orderCode.toLowerCase()}`, orderCode, kind, status: '0', ...times(hours), details }
  }
  // `worn` maps a wristband to its bags and gives one entry of `data` for each wristband. The
  // pairs repeat the parentLink values of the stock seed, where BAG4471 and BAG4472 belong to
  // WB20417, and have to change with them.
  function wristbandCustody(
    orderCode: string,
    kind: StoredCustodyOrder['kind'],
    hours: number,
    worn: Record<string, string[]>,
  ) {
    const data = Object.entries(worn).map(([tag, bags]) => {
      // Follows where the stock seed puts the two wristbands; any tag but WB20417 falls to
      // PC-0034, so a wristband elsewhere needs a case of its own.
      const place = tag === 'WB20417' ? 'PC-0012' : 'PC-0034'
      const { _id, name } = itemOf(tag)
      const propertyTags = bags.map((bag) => property(bag, place))
      return {
        _id: `entry-${tag.toLowerCase()}`,
        wristband_id: _id,
        tag,
        productCode: name,
        location: [place],
        propertyTags,
      }
    })
    const details = {
      isComplex: true,
      status: '0' as const,
      fulfilledStatus: false,
      orderDetails: { status: '0' as const },
      data,
    }
    return { _id: `order-${orderCode.toLowerCase()}`, orderCode, kind, status: '0' as const, ...times(hours), details }
  }

  const event = (_id: string, name: string, hours: number, status: PosEvent['status'] = 'IN_PROGRESS'): PosEvent => ({
    _id,
    name,
    status,
    updatedAt: ago(hours),
    users: [],
  })

  // A pallet has no record of its own: it is the set of rows that share a PalletID, here one row
  // for each pair. The purchase order takes the last four characters of the delivery number, so
  // 'DN-88021' gives 'PO-8021'.
  const pallet = (deliveryNumber: string, PalletID: string, Supplier: string, lines: [string, number][]) =>
    lines.map(
      ([tag, Quantity], i): StoredPalletLine => ({
        _id: `${PalletID.toLowerCase()}-${i + 1}`,
        SKU: itemOf(tag).sku!,
        Supplier,
        Quantity,
        totalReceivedQty: 0,
        PalletID,
        deliveryNumber,
        PO: `PO-${deliveryNumber.slice(-4)}`,
      }),
    )

  // The pallet rows show three stages: nothing received, received but not marked as put away
  // (PAL-3291), and received, booked and put away (PAL-3290). The received numbers are typed by
  // hand and equal the quantities, 12 and 24, so change both together.
  return {
    flowOrders,
    flowStockChecks: [
      job('flow-cycle-count', 'Aisle A, shelf by shelf', 'Scan a shelf, then count what lies there', 3),
      job('flow-cycle-count', 'Workshop drawers', 'B-02, all three levels', 26),
      job('flow-cold-store', 'Cold store, week 1', 'Everything at COLD-01', 5),
      job('flow-blind-count', 'Packing desk', 'Count without a list', 8),
    ],
    stockChecks: [
      check('Aisle A, quarterly', 'IN_PROGRESS', 1, [{ user: { _id: 'user-ben' }, isComplete: false }]),
      check('Cold store, monthly', 'PENDING', 20, []),
      check('Scrubs after laundry', 'PENDING', 25, []),
      check('Workshop, yearly', 'COMPLETE', 300, [{ user: { _id: 'user-ana' }, isComplete: true }]),
    ],
    orders: [
      goodsOut('SO-1001', 1, 'Hospital del Mar', [
        [gtin(101), 300],
        [gtin(105), 24],
        [gtin(103), 60],
      ]),
      goodsOut('SO-1002', 3, 'Ambulance station North', [
        [EMERGENCY_BAG, 1],
        [gtin(107), 50],
      ]),
      withoutTag,
      goodsOut('SO-1004', 12, 'Dr. Lindqvist', [[gtin(109), 20]]),
      // For a first try: codes that are quickly typed, and three scans close it.
      goodsOut('SO-1005', 0.5, 'Outpatient clinic', [
        ['BATT-AA', 40],
        ['CLAMP-18', 2],
      ]),
      sale(1001, 2, 0, [
        [gtin(106), 20],
        ['WIPES-80', 3],
      ]),
      sale(1002, 5, 2, [[gtin(102), 100]]),
    ],
    custodyOrders: [
      plainCustody('PR-501', 'property', 2, ['BAG4491', 'BAG4492']),
      wristbandCustody('WR-601', 'wristband', 3, { WB20418: ['BAG4480'] }),
      wristbandCustody('TR-701-Exit', 'exit', 4, { WB20417: ['BAG4471', 'BAG4472'] }),
      plainCustody('TR-702', 'exit', 6, ['BAG4493']),
    ],
    posEvents: [event('event-open-day', 'Open day sale', 2), event('event-staff-shop', 'Staff shop', 40, 'PENDING')],
    cateringEvents: [
      event('event-congress', 'Emergency medicine congress', 3),
      event('event-course', 'Nursing course', 50),
    ],
    mealCards: [
      { cardNumber: 'MEAL-101', team: 'Cardiology ward', allowance: 1 },
      { cardNumber: 'MEAL-102', team: 'Operating theatre 2', allowance: 2 },
      { cardNumber: 'MEAL-103', team: 'Speakers', allowance: 3 },
    ],
    deliveries: [
      { deliveryNumber: 'DN-88021', Supplier: 'Nordmed Supply', status: 'PENDING' as const, ...times(1) },
      { deliveryNumber: 'DN-88022', Supplier: 'Ferro Tools', status: 'PENDING' as const, ...times(9) },
      { deliveryNumber: 'DN-87990', Supplier: 'Alba Diagnostics', status: 'COMPLETE' as const, ...times(170) },
    ].map((delivery) => ({ _id: `delivery-${delivery.deliveryNumber.toLowerCase()}`, ...delivery })),
    palletLines: [
      ...pallet('DN-88021', 'PAL-3301', 'Nordmed Supply', [
        [gtin(101), 400],
        [gtin(102), 200],
      ]),
      ...pallet('DN-88021', 'PAL-3302', 'Nordmed Supply', [[gtin(105), 48]]),
      ...pallet('DN-88021', 'PAL-3303', 'Nordmed Supply', [['WIPES-80', 36]]),
      ...pallet('DN-88022', 'PAL-3310', 'Ferro Tools', [
        ['BOLT-M8', 1000],
        ['NUT-M8', 1000],
      ]),
      ...pallet('DN-87990', 'PAL-3290', 'Alba Diagnostics', [[gtin(110), 24]]).map((line) => ({
        ...line,
        totalReceivedQty: 24,
        bookedQuantity: 24,
        isPutAway: true,
      })),
      ...pallet('DN-87990', 'PAL-3291', 'Alba Diagnostics', [[gtin(110), 12]]).map((line) => ({
        ...line,
        totalReceivedQty: 12,
      })),
    ],
  }
}
