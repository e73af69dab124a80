import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ScanTeamCameraScan = notBuiltYet('ScanTeamCameraScan')
