import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ItemLocationPicker = notBuiltYet('ItemLocationPicker')
