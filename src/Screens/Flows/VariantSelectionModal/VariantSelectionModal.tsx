import { useState } from 'react'
import { useIntl } from 'react-intl'
import { FlatList, StyleSheet, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { Sheet } from '@/Components/Sheet/Sheet'
import { useLastShown } from '@/Components/Sheet/useLastShown'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { FlowAddItemResult } from '@/constants'
import { SPACING, type ThemeColors } from '@/theme'
import { messages } from './messages'
import { FieldRows, VariantChoice } from './VariantChoice'

/** By the index of a page, the index of the variant chosen on it. */
export type VariantChoices = Record<number, number>

interface VariantSelectionModalProps {
  /** The scans that match several variants, a page each. The sheet shows while it is given; a new list starts afresh. */
  data?: FlowAddItemResult[] | null
  onClose: () => void
  isLoading?: boolean
  /** Every page has its choice by then. */
  handleSubmit: (data: FlowAddItemResult[], choices: VariantChoices) => void
}

export function VariantSelectionModal({ data, onClose, isLoading = false, handleSubmit }: VariantSelectionModalProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const pages = useLastShown(!!data, data)
  const fresh = { pages, index: 0, choices: {} as VariantChoices }
  const [held, setHeld] = useState(fresh)
  const { index, choices } = held.pages === pages ? held : fresh

  const page = pages?.[index]
  const total = pages?.length ?? 0
  const isLast = index >= total - 1
  const turnTo = (next: number) => setHeld({ pages, index: next, choices })
  const choose = (variantIndex: number) => {
    const { [index]: chosen, ...others } = choices
    setHeld({ pages, index, choices: chosen === variantIndex ? others : { ...others, [index]: variantIndex } })
  }
  // A second tap can reach the sheet while it slides away: without `data` nothing is sent again.
  const goOn = () => (isLast ? data && handleSubmit(data, choices) : turnTo(index + 1))

  const scan = (
    <View style={styles.scan}>
      <StyledText variant="SEMIBOLD" type="base" color={colors.FOREGROUND}>
        {`${formatMessage(messages.itemLabel)}${page?.item.productBarCode || '-'}`}
      </StyledText>
      <FieldRows record={page?.item.product ?? {}} />
      <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
        {formatMessage(messages.totalVariants, { count: page?.variants?.length ?? 0 })}
      </StyledText>
    </View>
  )
  const footer = (
    <View style={styles.footer}>
      <AppButton
        look="outline"
        icon="chevron-left"
        label={formatMessage(messages.prev)}
        disabled={index === 0}
        onPress={() => turnTo(index - 1)}
        testID="variant-selection-prev"
        style={styles.button}
      />
      <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center" style={styles.position}>
        {formatMessage(messages.itemOfTotal, { current: Math.min(index + 1, total), total })}
      </StyledText>
      <AppButton
        icon={isLast ? 'circle-check' : 'chevron-right'}
        label={formatMessage(isLast ? messages.submit : messages.next)}
        disabled={choices[index] === undefined}
        onPress={goOn}
        testID="variant-selection-next"
        style={styles.button}
      />
    </View>
  )
  return (
    <Sheet
      isVisible={!!data}
      onRequestClose={onClose}
      title={formatMessage(messages.headerTitle)}
      titleType="sm"
      isScrollable={false}
      isBusy={isLoading}
      footer={footer}
      testID="variant-selection"
    >
      <FlatList
        key={index}
        data={page?.variants}
        keyExtractor={(variant, position) => variant._id || `variant-${position}`}
        contentContainerStyle={styles.list}
        ListHeaderComponent={scan}
        renderItem={({ item, index: position }) => (
          <VariantChoice variant={item} isChosen={choices[index] === position} onPress={() => choose(position)} />
        )}
      />
    </Sheet>
  )
}

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    list: { padding: SPACING[4], gap: SPACING[3] },
    scan: { gap: 2, paddingBottom: SPACING[3], borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.INPUT },
    footer: { flexDirection: 'row', alignItems: 'center', gap: SPACING[2], paddingHorizontal: SPACING[4] },
    button: { paddingHorizontal: SPACING[3] },
    position: { flex: 1 },
  })
