import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ScanTeam = notBuiltYet('ScanTeam')
