import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ExitProcessOrdersReturnImpoundScreen = notBuiltYet('ExitProcessOrdersReturnImpoundScreen')
