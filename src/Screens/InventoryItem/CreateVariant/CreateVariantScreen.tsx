import { notBuiltYet } from '@/navigation/notBuiltYet'

export const CreateVariantScreen = notBuiltYet('CreateVariantScreen')
