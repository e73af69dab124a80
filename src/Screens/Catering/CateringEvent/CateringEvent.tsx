import { notBuiltYet } from '@/navigation/notBuiltYet'

export const CateringEvent = notBuiltYet('CateringEvent')
