import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ScanBagScreen = notBuiltYet('ScanBagScreen')
