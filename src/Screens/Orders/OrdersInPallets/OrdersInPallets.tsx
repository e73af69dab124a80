import { notBuiltYet } from '@/navigation/notBuiltYet'

export const OrdersInPallets = notBuiltYet('OrdersInPallets')
