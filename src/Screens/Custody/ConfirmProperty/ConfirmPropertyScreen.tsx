import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ConfirmPropertyScreen = notBuiltYet('ConfirmPropertyScreen')
