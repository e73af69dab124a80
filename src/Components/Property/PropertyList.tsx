import type { ProductDetailRow } from '@/scanning/productDetails'
import { Property } from './Property'

const HEAD_FIELDS = ['tag', 'name']

/** What an opened row shows of its item: every property but those that stand in the row's head. */
export const PropertyList = ({ properties = [] }: { properties?: ProductDetailRow[] }) =>
  properties.map(
    ({ key, ...property }, index) =>
      !HEAD_FIELDS.includes(key) && <Property key={key} {...property} index={index} showOpenIcon={false} />,
  )
