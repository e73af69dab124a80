import { notBuiltYet } from '@/navigation/notBuiltYet'

export const CatringCofimation = notBuiltYet('CateringConfirmation')
