import { notBuiltYet } from '@/navigation/notBuiltYet'

export const FlowOrdersScreen = notBuiltYet('FlowOrdersScreen')
