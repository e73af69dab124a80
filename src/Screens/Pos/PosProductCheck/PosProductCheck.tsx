import { notBuiltYet } from '@/navigation/notBuiltYet'

export const PosProductCheck = notBuiltYet('PosProductCheck')
