/*
 * Shows what a booking has changed and offers the inputs that its process still wants. The content
 * comes from the route params: confirmScreenProps describes the booked item, and its _id ties both
 * the inputs and the closing notice to that item. The two buttons hand over to repeatProcess or
 * endProcess. The notice hangs on the removal of the screen and not on the buttons, so leaving by
 * the back gesture sends it too.
 */
import { useEffect } from 'react'
import { useIntl } from 'react-intl'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { finishProcess } from '@/api/inventory'
import { Images } from '@/Components/Images/Images'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { StoredImage } from '@/Components/StoredImage/StoredImage'
import type { ProcessRouteParams } from '@/constants'
import type { EnteredProductData, ReturnParams } from '@/navigation/routeParams'
import type { ScreenNavigation, ScreenProps } from '@/navigation/routes'
import type { ConfirmScreenProps } from '@/scanning/productDetails'
import { getStepTitle } from '@/scanning/stepTitle'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { endProcess, repeatProcess } from '../endProcess'
import { InputOnConfirmation } from './InputOnConfirmation'
import { messages } from './messages'

interface ConfirmationParams extends ProcessRouteParams, ReturnParams, EnteredProductData {
  /**
   * Parts of it may be missing, and the screen fills the gaps: without a picture it shows the
   * barcode image, without a quantity a 0.
   */
  confirmScreenProps: Partial<ConfirmScreenProps> & { quantityEnd?: number }
}

/**
 * Number.isFinite converts nothing, so 5 stays 5, while undefined, NaN and the text "5" become 0.
 * With a start of 3 and no end the line reads "3 ➔ 0".
 */
const toNumber = (quantity: unknown) => (Number.isFinite(quantity) ? quantity : 0)

/** Tells the service that the user is done with the item, by whichever way they leave. */
function useFinishNotice(navigation: ScreenNavigation, itemId: string) {
  useEffect(() => {
    // Without an id there is no item to report, so no listener is set up.
    if (!itemId) return
    // The navigator raises this event before it takes the screen off, whether by a button, the
    // back key or a gesture. The listener removes itself first, so that a second event for the
    // same screen sends no second notice.
    const stopListening = navigation.addListener('beforeRemove', () => {
      stopListening()
      // Nobody waits for the answer: the screen leaves at once, and a failure is only logged.
      finishProcess(itemId).catch((error) => console.log('[Confirmation] finish notice', error))
    })
    // The cleanup also runs when the item changes, so the old listener cannot report the former
    // id.
    return stopListening
  }, [navigation, itemId])
}

/** The last step of the single-item processes: what was booked, and what the user has to add to it. */
export function Confirmation({ navigation, route: { params = {} } }: ScreenProps<ConfirmationParams>) {
  const { formatMessage } = useIntl()
  const { title = '', name, processId, confirmScreenProps = {} } = params
  // The defaults at each level let the screen render even without params. The empty _id they lead
  // to keeps useFinishNotice quiet.
  const { _id = '', quantityStart, quantityEnd, productName, productImage, labels } = confirmScreenProps
  useFinishNotice(navigation, _id)
  // repeatProcess gets the whole params, since a new round needs to know which process to start
  // again; endProcess needs the navigation alone.
  return (
    <ScanStepParts.Container>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.header}>
          {productImage ? (
            <StoredImage
              path={productImage}
              resizeMode="contain"
              accessibilityLabel={productName}
              style={styles.picture}
            />
          ) : (
            <Image source={Images.Barcode} style={styles.picture} />
          )}
          <ScanStepParts.TitleWrapper>
            <Image source={Images.TitleCheck} resizeMode="contain" style={styles.check} />
            <ScanStepParts.Title role="heading">{formatMessage(messages.productSaved)}</ScanStepParts.Title>
          </ScanStepParts.TitleWrapper>
        </View>
        <View style={styles.change} testID="confirmation-change">
          <Text numberOfLines={2} style={styles.name}>
            {productName}
          </Text>
          <Text style={styles.quantity}>
            {`${formatMessage(messages.quantity)}: ${toNumber(quantityStart)} ➔ ${toNumber(quantityEnd)}`}
          </Text>
        </View>
        <InputOnConfirmation title={title} _id={_id} labels={labels} name={name} processId={processId} />
      </ScrollView>
      <ScreenTitle
        buttons={[
          { label: formatMessage(messages.repeat), color: 'blue', onPress: () => repeatProcess(navigation, params) },
          { label: formatMessage(messages.startNewProcess), color: 'green', onPress: () => endProcess(navigation) },
        ]}
      >
        {getStepTitle(title, name, 3)}
      </ScreenTitle>
    </ScanStepParts.Container>
  )
}

/**
 * The picture is taken out of the layout and fills the header, while the title sits at the
 * header's lower edge. It must stay the first child there, or it would cover the title.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  header: { flexGrow: 1, justifyContent: 'flex-end', backgroundColor: NamedColors.white },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  check: { width: scale(28), height: scale(28), marginLeft: scale(32) },
  change: {
    minHeight: scale(80),
    justifyContent: 'center',
    gap: scale(4),
    paddingHorizontal: scale(32),
    paddingVertical: scale(8),
  },
  name: { fontFamily: NamedFonts.bold, fontSize: scale(18), color: NamedColors.Nav },
  quantity: { fontFamily: NamedFonts.bold, fontSize: scale(14), color: NamedColors.Gray, textTransform: 'uppercase' },
})
