/*
 * Holds the fixed records that a sandbox starts with: sign-ins, users, app settings, item fields,
 * labels, work flows and print templates. Nearly all of it is literal data built once when the
 * module loads, with small helpers that expand short lists into repeated shapes. Records refer to
 * one another by plain strings, such as an account's userId or a user's tenantId, so matching
 * spelling is what holds them together. The orders seed finds flows by id and teams by index, and
 * the stock seed takes labels by position, so ids and order here matter elsewhere.
 */
import type { Application, FieldDefinition, Flow, Label, Process, User } from '../../src/constants/records'

export interface Account {
  userId: string
  /**
   * The display name, 'Pellumo', as in the values of tenantNames, and not the lower-case tenant id
   * 'pellumo' that the users carry.
   */
  company: string
  password: string
}

export const accounts: Account[] = [
  { userId: 'user-ana', company: 'Pellumo', password: 'stock2026' },
  { userId: 'user-ben', company: 'Pellumo', password: 'stock2026' },
  { userId: 'user-vera', company: 'Vestiko', password: 'stock2026' },
]

/**
 * Keys of the permission object given to a user. Four of them are also process names in
 * `application`, but 'property-parent-unlink' and 'confirm-property' are not (the process is
 * called 'confirmProperty'), so this list cannot be derived from the processes.
 */
const PERMISSION_GROUPS = [
  'inventory',
  'property-parent-unlink',
  'property-picklist',
  'wristband-picklist',
  'departure-process',
  'confirm-property',
]
/**
 * Gives each group the same write flag: permissions(false) yields { inventory: { write: false },
 * ... } with all six keys present, so a read-only user differs in the flags and not in the keys.
 * Each call builds new objects, so users share none.
 */
const permissions = (write: boolean) => Object.fromEntries(PERMISSION_GROUPS.map((group) => [group, { write }]))

/**
 * The _id is what accounts and the seeded stock checks refer to, and tenantId is a key of
 * tenantNames. Ana may write in every group and Ben in none, which gives both cases within one
 * tenant. Their default locations, 'A-01-03' and 'RECEIVING', are names from the stock seed; Vera
 * has none.
 */
export const users: User[] = [
  {
    _id: 'user-ana',
    email: 'ana@pellumo.example',
    mobile: '+34 600 100 200',
    firstName: 'Ana',
    lastName: 'Ferrer',
    role: 'Warehouse lead',
    tenantId: 'pellumo',
    defaultLocation: 'A-01-03',
    permissions: permissions(true),
  },
  {
    _id: 'user-ben',
    email: 'ben@pellumo.example',
    mobile: '+44 7700 900123',
    firstName: 'Ben',
    lastName: 'Hughes',
    role: 'Auditor',
    tenantId: 'pellumo',
    defaultLocation: 'RECEIVING',
    permissions: permissions(false),
  },
  {
    _id: 'user-vera',
    email: 'vera@vestiko.example',
    mobile: '+34 600 300 400',
    firstName: 'Vera',
    lastName: 'Soler',
    role: 'Stock keeper',
    tenantId: 'vestiko',
    permissions: permissions(true),
  },
]

/** Tenant id to company name. */
export const tenantNames = { pellumo: 'Pellumo', vestiko: 'Vestiko' }

/** Where the laundry's processes differ, by their names: it counts by RFID, and takes goods in one by one. */
export const laundrySettings: Record<string, Partial<Process>> = {
  'stock-check': { scanType: 'rfid' },
  'goods-in': { guidedPutAway: true, warnItemAlreadyInLocation: true },
}

/**
 * One array, used in three ways: the 'pos' process holds it as teamList, the orders seed picks a
 * team by index for a sale (0 is the cardiology ward, 2 the outpatient clinic), and its flow
 * orders repeat ids as customerCode. Add new teams at the end, or sales move to another customer.
 */
export const teams = [
  { _id: 'team-cardiology', name: 'Cardiology ward' },
  { _id: 'team-theatre', name: 'Operating theatre 2' },
  { _id: 'team-outpatients', name: 'Outpatient clinic' },
]

/**
 * Settings of one tenant. laundrySettings is keyed by process names used here, such as 'goods-in',
 * so a renamed process has to be renamed there too. The alert limits are nested: a batch with 62
 * days left is inside the 90 days of the warning but outside the critical 30, and one with 21 days
 * is inside both. The seeded stock has goods beyond either default limit, with 8 fuses under the
 * low of 10 and 1400 bolts over the high of 500.
 */
export const application: Application = {
  name: 'Pellumo',
  tenantId: 'pellumo',
  brandColor: '#2a76e0',
  supportedBarcodes: { gs1: true, hibcc: true },
  scanSettings: { enabled: false },
  rfidIdentification: 'epc_tid',
  whichWebPrinting: 'L',
  unitName: 'pcs',
  enableKitTopUp: true,
  askTopUpLocation: true,
  warningAlertConfig: {
    expiryAlertEnabled: true,
    expiryWarningDay: 90,
    expiryCriticalDay: 30,
    warningTypeForNoExpiryDate: 'none',
    disposalAlertEnabled: false, // it holds back all goods that are not due for disposal, so only the laundry has it
    disposalWarningDay: 60,
    disposalCriticalDay: 14,
  },
  stockAlertSettings: { enabled: true, defaultLimits: { high: 500, low: 10 } },
  processes: [
    {
      _id: 'process-goods-in',
      name: 'goods-in',
      label: 'Goods In', // under any other title the app checks no tolerance
      enabled: true,
      showInApp: true,
      scanType: 'barcode',
      captureLocation: true,
      useOffine: true,
      enableComment: true,
      enableLabels: true,
      enablePicture: true,
    },
    {
      _id: 'process-goods-out',
      name: 'goods-out',
      label: 'Goods out',
      enabled: true,
      scanType: 'barcode',
      captureLocation: true,
      enableComment: true,
      enablePicture: true,
    },
    { _id: 'process-search', name: 'search', label: 'Search', enabled: true, scanType: 'barcode' },
    { _id: 'process-inventory', name: 'inventory', label: 'Inventory', enabled: true, scanType: 'barcode' },
    {
      _id: 'process-move',
      name: 'move-a-to-b',
      label: 'Move A to B',
      enabled: true,
      scanType: 'barcode',
      captureLocation: true,
    },
    {
      _id: 'process-orders',
      name: 'orders',
      label: 'Orders',
      iconName: 'package-check',
      enabled: true,
      scanType: 'barcode',
      doLinkOrderToLocation: true,
      scanHistorySettings: true,
      allowPutBack: true,
    },
    {
      _id: 'process-orders-in',
      name: 'orders-in',
      label: 'Orders in',
      iconName: 'truck',
      enabled: true,
      scanType: 'barcode',
      usePalletPutaway: true,
    },
    {
      _id: 'process-stock-check',
      name: 'stock-check',
      label: 'Stock check',
      enabled: true,
      scanType: 'barcode',
      captureLocation: true,
      useOffine: true,
    },
    { _id: 'process-kits', name: 'kitSettings', label: 'Kits', enabled: true, scanType: 'barcode' },
    {
      _id: 'process-pos',
      name: 'pos',
      label: 'Point of sale',
      iconName: 'store',
      enabled: true,
      enableInClient: true,
      scanType: 'barcode',
      teamList: teams,
    },
    {
      _id: 'process-catering',
      name: 'catering',
      label: 'Catering',
      iconName: 'utensils',
      enabled: true,
      enableInClient: true,
      scanType: 'barcode',
    },
    {
      _id: 'process-bag-owner',
      name: 'unlinkParentLink',
      label: 'Change bag owner',
      enabled: true,
      scanType: 'barcode',
    },
    {
      _id: 'process-property-picklist',
      name: 'property-picklist',
      label: 'Property pick list',
      enabled: true,
      scanType: 'barcode',
    },
    {
      _id: 'process-wristband-picklist',
      name: 'wristband-picklist',
      label: 'Wristband pick list',
      enabled: true,
      scanType: 'barcode',
    },
    { _id: 'process-departures', name: 'departure-process', label: 'Departures', enabled: true, scanType: 'barcode' },
    {
      _id: 'process-confirm-property',
      name: 'confirmProperty',
      label: 'Confirm property',
      enabled: true,
      scanType: 'barcode',
    },
  ],
}

/**
 * Renders one list of names in two forms. The value is the label in capitals with each run of
 * characters other than A-Z, 0-9 and underscore turned into one underscore, so 'Cold|2 to 8 °C'
 * becomes 'COLD_2_TO_8_C', the storageClass that stock records carry. A name must hold no comma,
 * since listElements joins them with commas, and two names that differ only in punctuation would
 * get the same value.
 */
const choices = (...names: string[]) => ({
  options: names.map((label) => ({ value: label.toUpperCase().replace(/\W+/g, '_'), label })),
  listElements: names.join(','),
})

/**
 * For fields that appear in both places; a field meant for one of them sets that flag itself, as
 * 'description' does for the app and 'rootLocation' for the summary.
 */
const shown = { showInApp: true, showInSummary: true }
/** People enter it on the device: of a new item where `displayNewItem` is set, of units where `aggregate` is. */
const entered = { appendToProductData: true }

/**
 * The final map derives _id from name, 'batchNumber' giving 'field-batchNumber', so names have to
 * be unique. `as const` is needed because the array goes through map before it meets
 * FieldDefinition, and a plain 'text' would widen to string there. Fields with `aggregate` are
 * stored by the stock seed on batches or units, not on the item. List values must agree with the
 * seeded records, for example 'CONSUMABLES' for category and 'USED' for condition.
 */
export const fields: FieldDefinition[] = [
  { name: 'tag', label: 'Code', type: 'text' as const, ...shown, readOnly: true, sortable: true },
  {
    name: 'name',
    label: 'Name',
    type: 'text' as const,
    ...shown,
    sortable: true,
    ...entered,
    displayNewItem: true,
    mandatoryNewItem: true,
  },
  {
    name: 'description',
    label: 'Description',
    type: 'text' as const,
    showInApp: true,
    ...entered,
    displayNewItem: true,
  },
  {
    name: 'status',
    label: 'Status',
    type: 'list' as const,
    ...shown,
    filterable: true,
    ...choices('Active', 'Paused', 'Archived'),
  },
  {
    name: 'category',
    label: 'Category',
    type: 'list' as const,
    ...shown,
    sortable: true,
    filterable: true,
    ...entered,
    displayNewItem: true,
    rememberLastSelectedValue: true,
    ...choices('Consumables', 'Diagnostics', 'Instruments', 'Equipment', 'Textiles', 'Workshop'),
  },
  {
    name: 'storageClass',
    label: 'Storage class',
    type: 'list_filtered' as const,
    showInApp: true,
    ...entered,
    displayNewItem: true,
    ...choices('Ambient|Dry', 'Ambient|Shaded', 'Cold|2 to 8 °C', 'Cold|Frozen'),
  },
  { name: 'supplier', label: 'Supplier', type: 'text' as const, ...shown, sortable: true, filterable: true },
  { name: 'parentLink', label: 'Belongs to', type: 'text' as const, showInApp: true },
  { name: 'photo', label: 'Photo', type: 'photo' as const, showInApp: true, ...entered, displayNewItem: true },
  { name: 'defaultQuantity', label: 'Box size', type: 'number' as const, showInApp: true },
  { name: 'defaultSecondaryQuantity', label: 'Pallet size', type: 'number' as const, showInApp: true },
  { name: 'preferredStorageLocation', label: 'Preferred location', type: 'text' as const, showInApp: true },
  { name: 'rootLocation', label: 'Site', type: 'location' as const, showInSummary: true, filterable: true },
  { name: 'updatedAt', label: 'Last change', type: 'date' as const, ...shown, readOnly: true, sortable: true },
  { name: 'serialNumber', label: 'Serial number', type: 'text' as const, aggregate: true, ...shown },
  { name: 'batchNumber', label: 'Batch number', type: 'text' as const, aggregate: true, ...shown, ...entered },
  { name: 'expirationDate', label: 'Expiration date', type: 'date' as const, aggregate: true, ...shown, ...entered },
  {
    name: 'condition',
    label: 'Condition',
    type: 'list' as const,
    aggregate: true,
    ...shown,
    ...entered,
    ...choices('New', 'Used', 'Damaged'),
  },
].map((field) => ({ _id: `field-${field.name}`, ...field }))

/**
 * The stock seed takes these by position: first fragile, second cold, fourth sterile. A label
 * inserted before the fourth would silently change what goods are marked with, so add new ones at
 * the end.
 */
export const labels: Label[] = [
  { _id: 'label-fragile', text: 'Fragile', color: '#d97706' },
  { _id: 'label-cold', text: 'Keep cold', color: '#0284c7' },
  { _id: 'label-damaged', text: 'Damaged', color: '#dc2626' },
  { _id: 'label-sterile', text: 'Sterile', color: '#059669' },
  { _id: 'label-recall', text: 'Recall', color: '#7c3aed' },
]

/**
 * Orders and count jobs in the orders seed name a flow by _id, and the step status of an order is
 * built from the flow, so a change of steps reaches the seeded orders as well. The 'stock_check'
 * flows have no steps and are described by settings alone. In home delivery the pick carries
 * 'decrease' and the delivery 'none', so stock goes down once. Places such as 'TROLLEY-1' and
 * 'COLD-01' repeat location names of the stock seed.
 */
export const flows: Flow[] = [
  {
    _id: 'flow-ward-supply',
    name: 'Ward supply',
    iconName: 'shopping-basket',
    description: 'Pick the order of a ward and move it to the ward trolley',
    type: 'order',
    status: 'active',
    steps: [
      {
        key: 'pick',
        settings: {
          inventoryOperation: 'move',
          isFromBatchLocation: false,
          isToBatchLocation: true,
          toBatchLocation: 'TROLLEY-1',
          showPreferredStorageLocation: true,
          isItemLocation: true,
        },
      },
    ],
    settings: { allowManualCompletion: true, tapToSelect: true, showUnitName: true, isPrintingAllowed: true },
  },
  {
    _id: 'flow-home-delivery',
    name: 'Home delivery',
    iconName: 'house',
    description: 'Pick, then hand over against a signature',
    type: 'order',
    status: 'active',
    steps: [
      { key: 'pick', settings: { inventoryOperation: 'decrease', isLocationRequired: true } },
      {
        key: 'deliver',
        settings: {
          inventoryOperation: 'none',
          isLocationRequired: false,
          podSettings: { isRequired: true, ackText: 'I have received the goods in good condition.' },
        },
      },
    ],
    settings: { allowManualCompletion: true, preventNextStepWithoutFulfillment: true, ignoreExtraItems: true },
  },
  {
    _id: 'flow-returns',
    name: 'Returns',
    iconName: 'undo-2',
    description: 'Take back what customers return; orders are opened on the device',
    type: 'order',
    status: 'active',
    steps: [
      {
        key: 'receive',
        settings: {
          inventoryOperation: 'increase',
          isToBatchLocation: true,
          extraInfoFields: [{ key: 'reason', label: 'Reason', type: 'string', isRequired: false }],
        },
      },
    ],
    settings: { canCreateThroughApp: true, preventAutoFulfill: true, allowGreaterQuantityScans: true },
  },
  {
    _id: 'flow-cycle-count',
    name: 'Cycle count',
    iconName: 'list-checks',
    description: 'Count the places you scan',
    type: 'stock_check',
    status: 'active',
    steps: [],
    settings: {
      canCreateThroughApp: true,
      canCompleteThroughApp: true,
      locationSource: 'appscan',
      reasonForWriteOffOptions: ['Damaged', 'Expired', 'Missing'],
    },
  },
  {
    _id: 'flow-cold-store',
    name: 'Cold store count',
    iconName: 'thermometer-snowflake',
    description: 'Count the places that are set for the job',
    type: 'stock_check',
    status: 'active',
    steps: [],
    settings: {
      canCompleteThroughApp: true,
      locationSource: 'flowsetting',
      writeOffLocation: 'COLD-01',
      dontAllowAdditionalLocation: true,
      shouldArchiveOnUpdate: true,
      shouldUnarchiveOnUpdate: true,
      reasonForWriteOffOptions: ['Expired', 'Cold chain broken'],
    },
  },
  {
    _id: 'flow-blind-count',
    name: 'Blind count',
    iconName: 'eye-off',
    description: 'Count without knowing what should be there',
    type: 'stock_check',
    status: 'active',
    steps: [],
    settings: {
      canCreateThroughApp: true,
      canCompleteThroughApp: true,
      locationSource: 'appscan',
      existingSource: 'none',
    },
  },
  {
    _id: 'flow-loan-pool',
    name: 'Loan pool',
    description: 'Not in use yet',
    type: 'order',
    status: 'inactive',
    steps: [{ key: 'lend', settings: { inventoryOperation: 'move' } }],
    settings: {},
  },
]

/**
 * ZPL labels in which names in double angle brackets stand for values to be filled in. ^PW and ^LL
 * give the size in dots: 400 by 200 for 50 by 25 mm and 560 by 320 for 70 by 40 mm, which is 8
 * dots per mm, so a printer of another density needs other numbers. In the batch label's matrix
 * code the batch number goes last, after its GS1 prefix 10, because its length varies.
 */
export const templates = [
  {
    fileName: 'Item label 50x25.zpl',
    fileContent:
      '^XA^PW400^LL200^FO20,20^A0N,28,28^FB360,2^FD<<Product Name>>^FS^FO20,85^BY2^BCN,60,Y,N,N^FD<<Barcode>>^FS^XZ',
  },
  {
    fileName: 'Batch label 70x40.zpl',
    fileContent:
      '^XA^PW560^LL320^FO20,20^A0N,32,32^FD<<Product Name>>^FS^FO20,70^A0N,24,24^FDLot <<Batch Number>>  Exp <<Expiration Date>>^FS^FO20,105^A0N,24,24^FDSN <<Serial Number>>^FS^FO20,145^BXN,5,200^FD01<<Barcode>><<17YYMMDD>>10<<Batch Number>>^FS^XZ',
  },
  {
    fileName: 'Pallet label A6.zpl',
    fileContent:
      '^XA^PW800^LL1200^FO40,60^A0N,70,70^FB720,3^FD<<ProductName>>^FS^FO40,360^BY4^BCN,260,Y,N,N^FD<<Barcode>>^FS^XZ',
  },
]

export const printers = [{ PrinterName: 'Packing desk' }, { PrinterName: 'Offline' }]
