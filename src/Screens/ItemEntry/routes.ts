/*
 * Maps each item entry route to a function that returns its screen component, so the component is
 * read when the function is called, not when the table is built.
 */
import type { RouteTable } from '@/navigation/routes'
import { AddNewItem } from './AddNewItem/AddNewItem'
import { ItemNotFound } from './ItemNotFound/ItemNotFound'
import { MandatoryFields } from './MandatoryFields/MandatoryFields'
import { ProductDataEditor } from './ProductDataEditor/ProductDataEditor'

export const itemEntryRoutes = {
  ItemNotFound: { screen: () => ItemNotFound },
  AddNewItem: { screen: () => AddNewItem, ownHeader: true },
  MandatoryFields: { screen: () => MandatoryFields },
  ProductDataEditor: { screen: () => ProductDataEditor, ownHeader: true },
} satisfies RouteTable
