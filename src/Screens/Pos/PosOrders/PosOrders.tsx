import { notBuiltYet } from '@/navigation/notBuiltYet'

export const PosOrders = notBuiltYet('PosOrders')
