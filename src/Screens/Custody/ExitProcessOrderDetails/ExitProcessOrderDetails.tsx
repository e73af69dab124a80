import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ExitProcessOrderDetails = notBuiltYet('ExitProcessOrderDetails')
