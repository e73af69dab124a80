import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ScanTeamConfirm = notBuiltYet('ScanTeamConfirm')
