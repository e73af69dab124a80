import { notBuiltYet } from '@/navigation/notBuiltYet'

export const OrdersInPalletsScanHistory = notBuiltYet('OrdersInPalletsScanHistory')
