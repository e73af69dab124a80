import { notBuiltYet } from '@/navigation/notBuiltYet'

export const OrderKitDetails = notBuiltYet('OrderKitDetails')
