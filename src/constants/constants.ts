import { ResultItemColors } from './statusHelpers'

// Keys of the device's key-value store that hold the choice of environment.
export const ENV_ID_KEY = '@env_id'
export const ENV_URL_ID_KEY = '@env_url_id'

/** Rows a paged list asks for at a time. */
export const RESULT_LIST_CHUNK_LENGTH = 25

/** The location of goods for which none was chosen. */
export const DEFAULT_LOCATION_NAME = 'default'

/** How expiry dates are shown and sent. */
export const EXPIRATION_DATE_FORMAT = 'YYYY-MM-DD'

/** Fields that generated item forms never offer, whatever their definitions say. */
export const inventoryItemFieldsFilter = ['tag', 'quantity', 'location']

/** A user error with this message: the scanned item does not belong to the location. */
export const CFM_LOCATION_ERROR_CODE = 'CFM_LOCATION_ERROR'

/** Items in one chunk of a background task. */
export const CHUNK_VALUES = { DEFAULT: 50, MIN: 1, MAX: 500 }

export const stockCheckSortOptions = [
  { name: 'name', label: 'Name' },
  { name: 'updatedAt', label: 'Update date' },
]
export const posSortOptions = stockCheckSortOptions

export const defaultBottomTabBarHeight = 48
export const getBottomTabNavigatorHeight = () => defaultBottomTabBarHeight

/** A row's tint to the key of the palette colour that paints it. */
export const iconResulItemColorMapping = {
  [ResultItemColors.Blue]: 'Blue_1',
  [ResultItemColors.Green]: 'Green_1',
  [ResultItemColors.Red]: 'Red',
  [ResultItemColors.Orange]: 'Orange',
} as const

/** Menu icon by process name or flow type, for those without an icon of their own. */
export const processIconMapping: Partial<Record<string, string>> = {
  search: 'package-search',
  inventory: 'archive',
  orders: 'shopping-cart',
  'stock-check': 'clipboard-list',
  order: 'shopping-cart',
  stock_check: 'clipboard-list',
  'goods-in': 'square-arrow-down',
  'goods-out': 'square-arrow-up',
  pos: 'shopping-cart',
  catering: 'shopping-cart',
  'orders-in': 'shopping-cart',
  'put-away': 'shopping-cart',
  'move-a-to-b': 'unfold-horizontal',
  unlinkParentLink: 'link',
  'wristband-picklist': 'watch',
  'property-picklist': 'baggage-claim',
  'departure-process': 'door-open',
  kitSettings: 'box',
  confirmProperty: 'check',
  'associate-tag-vestiko': 'tag',
}

/** With serial, batch and trading information, what tells one unit from another: in scan lists and in the database. */
export const DATE_AND_COMPANY_MEMBERS = [
  'companyInformation92',
  'companyInformation93',
  'companyInformation94',
  'companyInformation95',
  'companyInformation',
  'cookDate',
  'expirationDate',
  'expirationDateTime',
  'productionDate',
] as const
