import { notBuiltYet } from '@/navigation/notBuiltYet'

export const Inventory = notBuiltYet('Inventory')
