import { notBuiltYet } from '@/navigation/notBuiltYet'

export const PosProductManualScan = notBuiltYet('PosProductManualScan')
