import { notBuiltYet } from '@/navigation/notBuiltYet'
import type { FlowParams, StockParams } from './params'

export const CreateVariantScreen = notBuiltYet<StockParams & FlowParams>('CreateVariantScreen')
