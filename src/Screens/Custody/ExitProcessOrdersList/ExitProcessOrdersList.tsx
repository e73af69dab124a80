import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ExitProcessOrdersList = notBuiltYet('ExitProcessOrdersList')
