import { notBuiltYet } from '@/navigation/notBuiltYet'

export const Orders = notBuiltYet('Orders')
