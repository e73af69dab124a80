import { notBuiltYet } from '@/navigation/notBuiltYet'

export const AssociateTag = notBuiltYet('AssociateTag')
