import { notBuiltYet } from '@/navigation/notBuiltYet'

export const OrdersInPrintScreen = notBuiltYet('OrdersInPrintScreen')
