/*
 * Supplies the parts that a single-item step is put together from: the frame with header and
 * spinner, and the cards for location, code, properties and product data. They keep no state of
 * their own and draw on the route params, with the store consulted for whether product data is
 * wanted. `StepLocation`, `Properties` and `ProductData` render nothing when they have nothing to
 * offer, so a screen can place them without a check.
 */
import type { ReactNode } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator, View } from 'react-native'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { ProductDataButton } from '@/Components/ProductDataButton/ProductDataButton'
import { ScanLocationChip } from '@/Components/ScanLocationChip/ScanLocationChip'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import type { Gs1Fields } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { findProcess } from '@/scanning/findProcess'
import { getStepTitle } from '@/scanning/stepTitle'
import { useAppSelector } from '@/store'
import { readCalendarDay, toLocalDate } from '@/utils/formatGs1Dates'
import { Fact } from '../CardParts'
import { createStyles } from '../styles'
import { getStepLocation } from './booking'
import { messages } from './messages'
import type { StepProps } from './ProductInfo'

/** The header, and beneath it a spinner until there is something to show. */
export function StepFrame({
  navigation,
  params,
  isLoading,
  children,
}: StepProps & { isLoading: boolean; children: ReactNode }) {
  // The children are not mounted while loading, so any state they hold starts only afterwards. The
  // header stays, which leaves the user a way back during a slow look-up.
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <ScreenContainer>
      <AppHeader title={getStepTitle(params.title, params.name, 2)} onBackPress={navigation.goBack} />
      {isLoading ? <ActivityIndicator size="large" color={colors.PRIMARY} style={styles.rest} /> : children}
    </ScreenContainer>
  )
}

/** The location that the step works at, if it has one. Clearing it starts anew at the hub. */
export function StepLocation({ navigation, params }: StepProps) {
  const { formatMessage } = useIntl()
  // The name decides whether there is a chip; an id alone would leave nothing to show.
  const location = getStepLocation(params)
  if (!location.name) return null
  function clear() {
    // Only what describes the process goes along. The code, its GS1 fields and the entered product
    // data belong to the goods at hand and are left behind.
    const { title, name, processId, captureLocation } = params
    // The location is sent as empty instead of being left out, so the hub is told outright that
    // none is chosen.
    const hub = { title, name, processId, captureLocation, location: { id: '', name: '' } }
    // After "Repeat" with the camera or the keyboard there is no hub to return to.
    if (navigation.getState().routes.some((route) => route.name === 'ScanProduct')) navigateTo('ScanProduct', hub)
    else navigation.replace('ScanProduct', hub)
  }
  // Label and name are joined without a space, so the message has to bring its own separator.
  return (
    <ScanLocationChip
      icon="map-pin"
      label={formatMessage(messages.locationLabel) + location.name}
      onClear={clear}
      testID="product-info-location"
    />
  )
}

/**
 * The cross leaves the step instead of emptying the code, because the step has no meaning without
 * one.
 */
export function ScannedTag({ navigation, params }: StepProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <View style={[styles.card, styles.row]} testID="product-info-tag">
      <View style={styles.rest}>
        <StyledText type="xs" color={colors.MUTED_FOREGROUND}>
          {formatMessage(messages.scannedItemLabel)}
        </StyledText>
        <StyledText variant="SEMIBOLD" color={colors.FOREGROUND} numberOfLines={2}>
          {params.barcode}
        </StyledText>
      </View>
      <GlyphButton
        icon="x"
        color={colors.MUTED_FOREGROUND}
        label={nameAction('clear', params.barcode)}
        onPress={navigation.goBack}
        testID="product-info-tag-close"
      />
    </View>
  )
}

/** The item's name, and what the code says of this unit. */
export function Properties({ name, gs1Fields = {} }: { name?: string; gs1Fields?: Gs1Fields }) {
  const { formatMessage, formatDate } = useIntl()
  const styles = useStyles(createStyles)
  // A text that cannot be read as a day is shown as it stands, so an odd date on a label is not
  // lost. A missing one stays undefined and is filtered out below.
  const formatDay = (text?: string) => {
    const day = readCalendarDay(text)
    return day ? formatDate(toLocalDate(day), { day: 'numeric', month: 'short', year: 'numeric' }) : text
  }
  // The order here is the order on screen. Missing and empty values drop out, so goods with just a
  // batch number get a single row. The message id serves as the key, so a label may appear only
  // once.
  const rows = [
    { label: messages.name, value: name },
    { label: messages.serialNumber, value: gs1Fields.serialNumber },
    { label: messages.batchNumber, value: gs1Fields.batchNumber },
    { label: messages.productionDate, value: formatDay(gs1Fields.productionDate) },
    { label: messages.expirationDate, value: formatDay(gs1Fields.expirationDate) },
  ].filter(({ value }) => value)
  // Avoids an empty card.
  if (!rows.length) return null
  return (
    <View style={styles.card} testID="product-info-properties">
      {rows.map(({ label, value }) => (
        <Fact key={label.id} label={formatMessage(label)} value={value} />
      ))}
    </View>
  )
}

/** The way to the product data editor, where the process asks for such data and the tenant has fields for them. */
export function ProductData({ params }: Pick<StepProps, 'params'>) {
  const { title, productData } = params
  // Both conditions must hold: the process asks for data, and at least one setting has `aggregate`
  // as well as an id. The selector returns a plain boolean, so other changes in the store do not
  // render this part again.
  const isOffered = useAppSelector(
    ({ application: { data, settings } }) =>
      !!findProcess(data?.processes, params)?.productDataPropmt &&
      !!settings?.some(({ aggregate, _id }) => aggregate && _id),
  )
  if (!isOffered) return null
  // Passing the present values lets the editor start from what was entered before, and
  // `returnScreen` names the step that gets them back.
  return (
    <ProductDataButton
      icon="plus"
      isDone={!!productData}
      onPress={() => navigateTo('ProductDataEditor', { title, productData, returnScreen: 'ProductInfo' })}
      testID="product-info-enter-data"
    />
  )
}
