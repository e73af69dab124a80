import { notBuiltYet } from '@/navigation/notBuiltYet'

export const PosBatchScanDetails = notBuiltYet('PosBatchScanDetails')
