import { notBuiltYet } from '@/navigation/notBuiltYet'

export const PosOrderDetails = notBuiltYet('PosOrderDetails')
