import { notBuiltYet } from '@/navigation/notBuiltYet'

export const OrdersInList = notBuiltYet('OrdersInList')
