/*
 * Renders the part of the list that does not depend on its rows. A bar with the location appears
 * once there is one, and holds a button that shows the filter pattern and another that clears the
 * location. Data arrives through the props, apart from the process, which is found in the store by
 * means of the route params.
 */
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { IllustratedHeader } from '@/Components/IllustratedHeader/IllustratedHeader'
import { Images } from '@/Components/Images/Images'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { showAlert } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { ProductDataButton } from '@/Screens/Batch/ProductDataButton/ProductDataButton'
import { findProcess } from '@/scanning/findProcess'
import { useAppSelector } from '@/store'
import { NamedColors, scale } from '@/theme'
import { RFIDMessages } from './messages'
import type { RFIDScannerParams } from './RFIDScanner'

export interface RFIDScannedListHeaderProps {
  /**
   * Partial, since the screen passes an empty object when it was opened without params.
   */
  params: Partial<RFIDScannerParams>
  /** The source of the pattern by which tags are filtered. */
  tagValidationPattern?: string
  /** None while the location has to stay. */
  onLocationClear?: () => void
}

/** What scrolls above the rows: the location, the title and the way to the product data. */
export function RFIDScannedListHeader({ params, tagValidationPattern, onLocationClear }: RFIDScannedListHeaderProps) {
  const { formatMessage } = useIntl()
  const { locationName, productData } = params
  const process = useAppSelector((state) => findProcess(state.application.data?.processes, params))
  // One truthy value is enough: { a: '', b: 'L7' } gives true, while { a: '' }, an empty object or
  // no data give false. A lone 0 counts as empty too.
  const isAdded = Object.values(productData ?? {}).some(Boolean)

  // Built as a string to keep the space after the colon, which JSX would drop at the end of a
  // line.
  const caption = `${formatMessage(RFIDMessages.location)}: `

  // Only the funnel button calls this, and it is drawn only for a non-empty pattern, so the
  // message has a value to fill in.
  const showPattern = () =>
    showAlert({
      title: formatMessage(RFIDMessages.filteringTags),
      message: formatMessage(RFIDMessages.patternMessage, { pattern: tagValidationPattern }),
    })

  // The double negation keeps an empty name from becoming a child itself, as React Native takes no
  // text outside a Text. Without onLocationClear the close button stays in place, dimmed and
  // disabled. The editor gets all current params plus the screen to return to.
  return (
    <>
      {!!locationName && (
        <ScanStepParts.HeaderRow style={styles.location}>
          <ScanStepParts.DispatchIcon />
          <ScanStepParts.HeaderTitle numberOfLines={1}>
            {caption}
            <ScanStepParts.HeaderTitleValue>{locationName}</ScanStepParts.HeaderTitleValue>
          </ScanStepParts.HeaderTitle>
          {!!tagValidationPattern && (
            <Pressable
              role="button"
              accessibilityLabel={formatMessage(RFIDMessages.filteringTags)}
              hitSlop={10}
              onPress={showPattern}
            >
              <Icon name="funnel" color={NamedColors.white} />
            </Pressable>
          )}
          <ScanStepParts.CloseButton
            accessibilityLabel={formatMessage(RFIDMessages.clear)}
            disabled={!onLocationClear}
            style={!onLocationClear && styles.disabled}
            onPress={onLocationClear}
          >
            <ScanStepParts.CloseIcon />
          </ScanStepParts.CloseButton>
        </ScanStepParts.HeaderRow>
      )}
      <View style={styles.picture}>
        <IllustratedHeader title={formatMessage(RFIDMessages.title)} picture={Images.Profile} />
      </View>
      <ProductDataButton
        process={process}
        isAdded={isAdded}
        onPress={() => navigateTo('ProductDataEditor', { ...params, returnScreen: 'RFIDScanner' })}
      />
    </>
  )
}

const styles = StyleSheet.create({
  location: { backgroundColor: NamedColors.Blue_1 },
  disabled: { opacity: 0.5 },
  picture: { height: scale(200) },
})
