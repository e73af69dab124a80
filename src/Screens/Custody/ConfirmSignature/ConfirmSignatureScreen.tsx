import { notBuiltYet } from '@/navigation/notBuiltYet'

export const ConfirmSignatureScreen = notBuiltYet('ConfirmSignatureScreen')
