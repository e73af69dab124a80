import { notBuiltYet } from '@/navigation/notBuiltYet'

export const FlowStockCheckJobDetailsScreen = notBuiltYet('FlowStockCheckJobDetailsScreen')
