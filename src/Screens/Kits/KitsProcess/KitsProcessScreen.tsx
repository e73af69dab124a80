import { notBuiltYet } from '@/navigation/notBuiltYet'

export const KitsProcessScreen = notBuiltYet('KitsProcessScreen')
