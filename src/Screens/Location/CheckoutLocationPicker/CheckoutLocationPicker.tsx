import { notBuiltYet } from '@/navigation/notBuiltYet'

export const CheckoutLocationPicker = notBuiltYet('GoodsOutLocationPicker')
