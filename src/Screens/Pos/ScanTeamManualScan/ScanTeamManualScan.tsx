import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ScanTeamManualScan = notBuiltYet('ScanTeamManualScan')
