import { notBuiltYet } from '@/navigation/notBuiltYet'

export const OrderDetails = notBuiltYet('OrderDetails')
