/*
 * Renders one input for each product data field in the tenant's settings and collects the values
 * in local state, starting from those that the opener passed. Typing and scanning end in the same
 * change function, and a scanned code goes to the field that has the focus. The values leave the
 * screen only when the button is pressed, which navigates to the return screen with them.
 */
import { useCallback, useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet } from 'react-native'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { navigateTo } from '@/navigation/navigate'
import type { EnteredProductData, ReturnParams } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { FieldInput } from '@/Screens/ItemEntry/FieldInput'
import { useScanIntoFields } from '@/Screens/ItemEntry/useScanIntoFields'
import { useAppSelector } from '@/store'
import { SPACING } from '@/theme'
import { messages } from './messages'
import { changeProductData, getProductDataFields, type ProductData } from './productDataFields'

/** Whatever else the opener passes comes back to its `returnScreen` with the values. */
interface ProductDataEditorParams extends EnteredProductData, ReturnParams {
  title: string
  /**
   * Lets undeclared params through the type check, since enter spreads all of them into the way
   * back.
   */
  [passedBack: string]: unknown
}

/** Values that a scan process gives to every product of a batch, entered once. */
export function ProductDataEditor({ navigation, route: { params = {} } }: ScreenProps<ProductDataEditorParams>) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const settings = useAppSelector((state) => state.application.settings)
  const fields = useMemo(() => getProductDataFields(settings), [settings])
  // The params only seed the state on the first render; later ones do not replace what was
  // entered.
  const [productData, setProductData] = useState<ProductData>(params.productData ?? {})
  // The updater form works on the latest data, so the callback needs no dependencies and stays the
  // same function across renders.
  const change = useCallback(
    (name: string, value?: string) => setProductData((data) => changeProductData(data, name, value)),
    [],
  )
  // A code scanned while no field has the focus is dropped.
  const handleFocusChange = useScanIntoFields((code, field) => field && change(field, code))
  // productData stands after the spread so that the entered values win over the ones the opener
  // passed under the same name.
  const enter = () => params.returnScreen && navigateTo(params.returnScreen, { ...params, productData })
  return (
    <ScreenContainer>
      <AppHeader title={params.title} subtitle="(2/3)" onBackPress={navigation.goBack} />
      <KeyboardScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        <StyledText role="heading" variant="SEMIBOLD" type="xl" color={colors.FOREGROUND}>
          {formatMessage(messages.title)}
        </StyledText>
        {fields.map((field) => (
          <FieldInput
            key={`${field.name}-${field.label}`}
            field={field}
            value={productData[field.name] as string | undefined}
            onChange={change}
            // An expiry is a day; a time would move it to another one elsewhere.
            dateMode={field.name === 'expirationDate' ? 'date' : 'datetime'}
            onFocusChange={handleFocusChange}
          />
        ))}
      </KeyboardScrollView>
      <ScanFooterButtons
        solidButton={{ icon: 'circle-check', label: formatMessage(messages.enter), onPress: enter }}
        style={styles.footer}
      />
    </ScreenContainer>
  )
}

/**
 * Up to a width of 640 the form fills the window; beyond that it stops growing and stands in the
 * middle.
 */
const styles = StyleSheet.create({
  form: { width: '100%', maxWidth: 640, alignSelf: 'center', gap: SPACING[4], padding: SPACING[4] },
  footer: { padding: SPACING[4] },
})
