/*
 * Shows the outcome of a search by code: the item with its details, or a message when nothing was
 * found or the question failed. `useSearch` does the asking and supplies the data, the `miss` to
 * report and the handlers for opening details. The same blocks are then set into one of two
 * layouts, and the footer for repeating or ending the process stays beneath either.
 */
import { useIntl } from 'react-intl'
import { ScrollView, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { useAppSelector } from '@/store'
import { endProcess, repeatProcess } from '../endProcess'
import { SearchInfoTableItems } from '../SearchInfoTableItems/SearchInfoTableItems'
import { SearchItemDetails } from '../SearchItemDetails/SearchItemDetails'
import { createStyles } from '../styles'
import { messages } from './messages'
import type { StepProps } from './ProductInfo'
import { ProductData, Properties, ScannedTag, StepFrame, StepLocation } from './StepParts'
import { useSearch } from './useSearch'

/** The end of a search. */
export function SearchResult(step: StepProps) {
  // The props are kept whole because the frame and some of the blocks take the same pair.
  const { navigation, params } = step
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const isQVRA = useAppSelector((state) => !!state.application.data?.isQvra)
  const { isLoading, item, result, miss, openDetails, openTag } = useSearch(step)
  // Built once, so both layouts show the same parts in the same order. The scanned code appears
  // only if something was found: an item, a list with entries, a location or a variant. An empty
  // list alone does not count.
  const blocks = (
    <>
      <StepLocation {...step} />
      {!!(item || result.list?.length || result.location || result.variant) && <ScannedTag {...step} />}
      {params.isTIDScan && <SearchItemDetails data={result} onDetailsPress={openDetails} />}
      <ProductData params={params} />
      <Properties gs1Fields={params.gs1Fields} />
    </>
  )
  // A miss or a tag scan gets a plain scroll view, everything else the table, which takes the
  // blocks as its children. With a miss the scroll view gives way to the message that shares the
  // height with it.
  return (
    <StepFrame {...step} isLoading={isLoading}>
      {miss || params.isTIDScan ? (
        <ScrollView style={miss && styles.yielding} contentContainerStyle={[styles.column, styles.blocks]}>
          {blocks}
        </ScrollView>
      ) : (
        <SearchInfoTableItems
          inventoryData={item}
          locations={result}
          isQVRA={isQVRA}
          onTagPress={openTag}
          onDetailsPress={openDetails}
        >
          {blocks}
        </SearchInfoTableItems>
      )}
      {miss && (
        <View role="alert" style={styles.centred}>
          <Icon name={miss.icon} size={48} color={colors.MUTED_FOREGROUND} />
          <StyledText variant="SEMIBOLD" type="xl" color={colors.FOREGROUND} textAlign="center">
            {miss.title}
          </StyledText>
          <StyledText
            type="sm"
            color={colors.MUTED_FOREGROUND}
            textAlign="center"
            numberOfLines={6}
            style={styles.within}
          >
            {miss.text}
          </StyledText>
        </View>
      )}
      <ScanFooterButtons
        outlineButton={{ label: formatMessage(messages.repeat), onPress: () => repeatProcess(navigation, params) }}
        solidButton={{ label: formatMessage(messages.done), onPress: () => endProcess(navigation) }}
        style={styles.footer}
      />
    </StepFrame>
  )
}
