import { notBuiltYet } from '@/navigation/notBuiltYet'

export const PosOrderComplete = notBuiltYet('PosOrderComplete')
