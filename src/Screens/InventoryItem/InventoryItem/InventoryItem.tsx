import { notBuiltYet } from '@/navigation/notBuiltYet'

export const InventoryItem = notBuiltYet('InventoryItem')
