/*
 * Maps the route names of the inventory screens to their components, for the navigation to look
 * up.
 */
import type { RouteTable } from '@/navigation/routes'
import { ConfirmHistory } from './ConfirmHistory/ConfirmHistory'
import { CreateVariantScreen } from './CreateVariant/CreateVariantScreen'
import { EditLabel } from './EditLabel/EditLabel'
import { Inventory } from './Inventory/Inventory'
import { InventoryItem } from './InventoryItem/InventoryItem'
import { ItemDetailsScreen } from './ItemDetails/ItemDetailsScreen'
import { LabelSettings } from './LabelSettings/LabelSettings'

/**
 * Each `screen` is a function, so its component is read when asked for and not while the table is
 * built. `satisfies` checks the entries but keeps the exact names in the type, which a plain
 * annotation could widen.
 */
export const inventoryRoutes = {
  Inventory: { screen: () => Inventory, ownHeader: true },
  // Opened only from itself: the lists lead to ItemDetails.
  InventoryItem: { screen: () => InventoryItem },
  ItemDetails: { screen: () => ItemDetailsScreen, ownHeader: true },
  CreateVariantScreen: { screen: () => CreateVariantScreen, ownHeader: true },
  ConfirmHistory: { screen: () => ConfirmHistory },
  LabelSettings: { screen: () => LabelSettings },
  EditLabel: { screen: () => EditLabel },
} satisfies RouteTable
