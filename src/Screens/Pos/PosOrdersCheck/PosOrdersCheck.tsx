import { notBuiltYet } from '@/navigation/notBuiltYet'
import type { NewOrderParams } from '@/Screens/Pos/params'

export const PosOrdersCheck = notBuiltYet<Omit<NewOrderParams, 'quantity'>>('PosOrdersCheck')
