import { notBuiltYet } from '@/navigation/notBuiltYet'

export const KitsProcessComplexInputScreen = notBuiltYet('KitsProcessComplexInputScreen')
