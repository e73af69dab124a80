import { notBuiltYet } from '@/navigation/notBuiltYet'
import type { PosOrderParams } from '@/Screens/Pos/params'

export const PosOrderDetails = notBuiltYet<PosOrderParams>('PosOrderDetails')
