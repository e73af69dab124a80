import { notBuiltYet } from '@/navigation/notBuiltYet'

export const OrderDetailsScanHistory = notBuiltYet('OrderDetailsScanHistory')
