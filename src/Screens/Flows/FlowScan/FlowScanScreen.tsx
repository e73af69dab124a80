import { notBuiltYet } from '@/navigation/notBuiltYet'

export const FlowScanScreen = notBuiltYet('FlowScanScreen')
