import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ChangeBagOwnerScreen = notBuiltYet('ChangeBagOwnerScreen')
