import { notBuiltYet } from '@/navigation/notBuiltYet'

export const OrdersInDeliveries = notBuiltYet('OrdersInDeliveries')
