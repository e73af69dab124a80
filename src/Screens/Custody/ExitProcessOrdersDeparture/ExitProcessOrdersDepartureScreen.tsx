import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ExitProcessOrdersDepartureScreen = notBuiltYet('ExitProcessOrdersDepartureScreen')
