import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { Images } from '@/Components/Images/Images'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { navigateTo } from '@/navigation/navigate'
import { showAlert } from '@/platform/alert/dialogs'
import { findProcess } from '@/scanning/findProcess'
import { useAppSelector } from '@/store'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { RFIDMessages } from './messages'
import type { RFIDScannerParams } from './RFIDScanner'

export interface RFIDScannedListHeaderProps {
  params: Partial<RFIDScannerParams>
  /** The source of the pattern by which tags are filtered. */
  tagValidationPattern?: string
  onLocationClear: () => void
}

/** What scrolls above the rows: the location, the title and the way to the product data. */
export function RFIDScannedListHeader({ params, tagValidationPattern, onLocationClear }: RFIDScannedListHeaderProps) {
  const { formatMessage } = useIntl()
  const { locationName, productData } = params
  const process = useAppSelector((state) => findProcess(state.application.data?.processes, params))
  const hasDataFields = useAppSelector((state) =>
    state.application.settings?.some(({ _id, appendToProductData }) => _id && appendToProductData),
  )
  const isAdded = Object.values(productData ?? {}).some(Boolean)

  const caption = `${formatMessage(RFIDMessages.location)}: `

  const showPattern = () =>
    showAlert({
      title: formatMessage(RFIDMessages.filteringTags),
      message: formatMessage(RFIDMessages.patternMessage, { pattern: tagValidationPattern }),
    })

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
          <ScanStepParts.CloseButton accessibilityLabel={formatMessage(RFIDMessages.clear)} onPress={onLocationClear}>
            <ScanStepParts.CloseIcon />
          </ScanStepParts.CloseButton>
        </ScanStepParts.HeaderRow>
      )}
      <View style={styles.picture}>
        <ScanStepParts.Header source={Images.Profile}>
          <ScanStepParts.TitleWrapper>
            <ScanStepParts.AttentionIcon />
            <ScanStepParts.Title role="heading">{formatMessage(RFIDMessages.title)}</ScanStepParts.Title>
          </ScanStepParts.TitleWrapper>
        </ScanStepParts.Header>
      </View>
      {!!process?.productDataPropmt && hasDataFields && (
        <View style={styles.productData}>
          <Pressable
            role="button"
            hitSlop={4}
            onPress={() => navigateTo('ProductDataEditor', { ...params, returnScreen: 'RFIDScanner' })}
            style={styles.productDataButton}
          >
            <Text style={[styles.productDataText, isAdded && styles.added]}>
              {formatMessage(RFIDMessages.enterProductData)}
              {isAdded && ` (${formatMessage(RFIDMessages.productDataAdded)})`}
            </Text>
          </Pressable>
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  location: { backgroundColor: NamedColors.Blue_1 },
  picture: { height: scale(200) },
  productData: { alignItems: 'flex-end', paddingRight: scale(32), backgroundColor: NamedColors.LightGray },
  productDataButton: { minHeight: scale(40), justifyContent: 'center' },
  productDataText: { fontFamily: NamedFonts.regular, fontSize: scale(16), color: NamedColors.Blue_1 },
  added: { color: NamedColors.Green_1 },
})
