import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ConfirmHistory = notBuiltYet('ConfirmHistory')
