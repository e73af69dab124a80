import { notBuiltYet } from '@/navigation/notBuiltYet'

export const FlowOrderDetailsScreen = notBuiltYet('FlowOrderDetailsScreen')
