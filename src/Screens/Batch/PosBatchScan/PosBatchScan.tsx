import { notBuiltYet } from '@/navigation/notBuiltYet'

export const PosBatchScan = notBuiltYet('PosBatchScan')
