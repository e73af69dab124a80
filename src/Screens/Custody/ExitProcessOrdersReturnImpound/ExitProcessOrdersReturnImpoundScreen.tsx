/*
 * Makes a screen of this name through notBuiltYet, typed by the parameters that the screen takes.
 */
import { notBuiltYet } from '@/navigation/notBuiltYet'

interface ReturnImpoundParams {
  itemId: string
  onSubmit: (result: { signature?: { base64: string; uri: string }; comment?: string }) => void
  onBackPress: () => void
}

export const ExitProcessOrdersReturnImpoundScreen = notBuiltYet<ReturnImpoundParams>(
  'ExitProcessOrdersReturnImpoundScreen',
)
