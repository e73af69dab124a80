import { notBuiltYet } from '@/navigation/notBuiltYet'

export const EditLabel = notBuiltYet('EditLabel')
