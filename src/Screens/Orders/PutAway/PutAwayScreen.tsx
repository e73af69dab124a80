import { notBuiltYet } from '@/navigation/notBuiltYet'

export const PutAwayScreen = notBuiltYet('PutAwayScreen')
