import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ItemDetailsScreen = notBuiltYet('ItemDetails')
