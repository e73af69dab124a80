import { notBuiltYet } from '@/navigation/notBuiltYet'

export const LabelSettings = notBuiltYet('LabelSettings')
