import { notBuiltYet } from '@/navigation/notBuiltYet'

export const StockChecks = notBuiltYet('StockCheck')
