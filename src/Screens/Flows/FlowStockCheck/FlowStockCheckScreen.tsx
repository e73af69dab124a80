import { notBuiltYet } from '@/navigation/notBuiltYet'

export const FlowStockCheckScreen = notBuiltYet('FlowStockCheckScreen')
