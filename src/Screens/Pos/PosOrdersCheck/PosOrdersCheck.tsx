import { notBuiltYet } from '@/navigation/notBuiltYet'

export const PosOrdersCheck = notBuiltYet('PosOrdersCheck')
