import { notBuiltYet } from '@/navigation/notBuiltYet'

export const PosProductCameraScan = notBuiltYet('PosProductCameraScan')
