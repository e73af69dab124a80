import { notBuiltYet } from '@/navigation/notBuiltYet'

export const OrdersPrintScreen = notBuiltYet('OrdersPrintScreen')
