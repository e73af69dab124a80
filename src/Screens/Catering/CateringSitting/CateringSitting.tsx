import { notBuiltYet } from '@/navigation/notBuiltYet'

export const CateringSitting = notBuiltYet('CateringSitting')
