import { notBuiltYet } from '@/navigation/notBuiltYet'

export const POS = notBuiltYet('POS')
