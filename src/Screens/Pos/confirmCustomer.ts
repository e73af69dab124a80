import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import type { NewOrderParams } from './params'

/** Hands a customer's code on, exactly as it came. A second one that follows at once does not replace it. */
export function confirmCustomer({ navigation, route }: ScreenProps<NewOrderParams>, code: string) {
  if (navigation.isFocused()) navigateTo('ScanTeamConfirm', { ...route.params, locationName: code })
}
