import { useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import type { TextInput } from 'react-native'
import { getErrorText } from '@/api/errors'
import { getFailureText } from '@/api/getFailureText'
import { addPosProduct, getInventoryItem } from '@/api/inventory'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { useRepeatGuard } from '@/Components/useRepeatGuard'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { showAlert, toParagraphs } from '@/platform/alert/dialogs'
import type { ProductEntryParams } from '@/Screens/Pos/params'
import { toOrderQuantity } from '@/Screens/Pos/quantities'
import { useBackLock } from '@/scanning/useBackButtonHandler'
import { useFocusedField } from '@/scanning/useTypedCode'
import { useBusy } from '@/utils/useBusy'
import { messages } from './messages'

/** The two steps of a typed product: its code is looked up, then its quantity goes onto the order. */
export function useProductEntry({ navigation, route }: ScreenProps<ProductEntryParams>) {
  const { formatMessage } = useIntl()
  const { orderId = '', orderName, title, quantity: isReturn, barCode } = route.params ?? {}
  const [code, setCode] = useState(barCode ?? '')
  const [count, setCount] = useState('')
  const [foundCode, setFoundCode] = useState(barCode)
  const codeField = useFocusedField()
  const countField = useRef<TextInput>(null)
  const [isLookingUp, whileLookingUp] = useBusy()
  const [isAdding, whileAdding] = useBusy()
  const { watch, askIfInDoubt } = useRepeatGuard()

  // Left now, the order would show without the product that is on its way, and invite a second entry.
  useBackLock(isAdding)

  async function lookUp() {
    try {
      // Moving on to the quantity ends the editing of the code, which submits it once more.
      if (code !== foundCode && !(await getInventoryItem(code))) return
      setFoundCode(code)
      countField.current?.focus()
    } catch (error) {
      if (!navigation.isFocused()) return
      showAlert({ title: formatMessage(messages.scanProduct), message: getFailureText(error) })
    }
  }

  async function add(quantity: number) {
    try {
      throwUnsuccessful(await watch(addPosProduct(orderId, code, quantity, true)))
      if (navigation.isFocused()) navigateTo('PosOrderDetails', { orderId, orderName, title })
    } catch (error) {
      showAlert({ message: toParagraphs(formatMessage(messages.failedToAddProduct), getErrorText(error)) })
    }
  }

  function submitCode() {
    if (code && navigation.isFocused()) void whileLookingUp(lookUp)
  }

  function submitCount() {
    // The screen still takes touches while it slides away after a product was added.
    if (isAdding || !navigation.isFocused()) return
    if (!code) return codeField.current?.focus()
    const quantity = toOrderQuantity(count, !!isReturn)
    if (!quantity) return showAlert({ message: formatMessage(messages.invalidQuantity) })
    askIfInDoubt(() => whileAdding(() => add(quantity)))
  }

  return {
    code: { ref: codeField, value: code, onChangeText: setCode, isBusy: isLookingUp },
    count: { ref: countField, value: count, onChangeText: setCount, isBusy: isAdding },
    isCountShown: !!foundCode,
    submitCode,
    submitCount,
  }
}
