import { notBuiltYet } from '@/navigation/notBuiltYet'

export const CateringDay = notBuiltYet('CateringDay')
