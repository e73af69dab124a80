import type { FieldDefinition } from '@/constants'

/** A field's choices that are written as one text, "a,b,c"; each is its own label. */
const splitListElements = ({ listElements }: Pick<FieldDefinition, 'listElements'>) =>
  listElements?.split(',').map((element) => ({ label: element, value: element })) ?? []

/** By field name: what a scan process lays over every product that it books. Dates are ISO texts. */
export type ProductData = Record<string, unknown>

/** The tenant's fields that product data may hold, in their order. */
export const getProductDataFields = (definitions: FieldDefinition[] | null) =>
  (definitions ?? [])
    .filter(({ _id, appendToProductData }) => !!_id && !!appendToProductData)
    .map((field) => (field.type === 'list' ? { ...field, options: splitListElements(field) } : field))

/** A cleared date is left out; a cleared text stays, so that it empties the product's own. */
export function changeProductData(data: ProductData, name: string, value?: string): ProductData {
  const { [name]: _before, ...others } = data
  return value === undefined ? others : { ...data, [name]: value }
}
