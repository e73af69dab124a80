import { useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import type { TextInput } from 'react-native'
import { getErrorText } from '@/api/errors'
import { getFailureText } from '@/api/getFailureText'
import { addPosProduct } from '@/api/inventory'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { useRepeatGuard } from '@/Components/useRepeatGuard'
import { showAlert, toParagraphs } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { posOrderMessages } from '@/Screens/Pos/messages'
import type { ProductEntryParams } from '@/Screens/Pos/params'
import { toOrderQuantity } from '@/Screens/Pos/quantities'
import { lookUpItem } from '@/scanning/findItem'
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
  const [lookUps] = useState(() => new Map<string, Promise<boolean>>())

  // Left now, the order would show without the product that is on its way, and invite a second entry.
  useBackLock(isAdding)

  async function ask() {
    try {
      await lookUpItem(code, formatMessage(posOrderMessages.itemNotFound))
      setFoundCode(code)
      return true
    } catch (error) {
      if (navigation.isFocused())
        showAlert({ title: formatMessage(messages.scanProduct), message: getFailureText(error) })
      return false
    } finally {
      lookUps.delete(code)
    }
  }

  /** Whether the inventory knows the code; if not, that is told. */
  async function lookUp() {
    if (code === foundCode) return true
    // Moving on to the quantity ends the editing of the code, which submits it once more.
    const running = lookUps.get(code) ?? ask()
    lookUps.set(code, running)
    return running
  }

  async function add(quantity: number) {
    // The code may have been changed since its look-up.
    if (!(await lookUp())) return
    try {
      throwUnsuccessful(await watch(addPosProduct(orderId, code, quantity, true)))
      if (navigation.isFocused()) navigateTo('PosOrderDetails', { orderId, orderName, title })
    } catch (error) {
      showAlert({ message: toParagraphs(formatMessage(messages.failedToAddProduct), getErrorText(error)) })
    }
  }

  function submitCode() {
    if (!code || !navigation.isFocused()) return
    void whileLookingUp(async () => {
      if (await lookUp()) countField.current?.focus()
    })
  }

  function submitCount() {
    // The screen still takes touches while it slides away after a product was added.
    if (isAdding || !navigation.isFocused()) return
    if (!code) return codeField.current?.focus()
    const quantity = toOrderQuantity(count, !!isReturn)
    if (!quantity) return showAlert({ message: formatMessage(posOrderMessages.invalidQuantity) })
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
