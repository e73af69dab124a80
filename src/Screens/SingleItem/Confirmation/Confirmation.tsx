import { notBuiltYet } from '@/navigation/notBuiltYet'

export const Confirmation = notBuiltYet('Confirmation')
