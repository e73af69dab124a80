import { notBuiltYet } from '@/navigation/notBuiltYet'

export const PODScreen = notBuiltYet('PODScreen')
