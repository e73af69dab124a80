/*
 * Lays out a subheading row in two parts: the caller's buttons at the left, and at the right an
 * optional extra element followed by a column caption. The caption falls back to a translated
 * short word for quantity.
 */
import type { ReactNode } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { ProcessScanParts } from '@/Components/ProcessScanParts/ProcessScanParts'
import { messages } from './messages'

const { BatchButtonContainer, QuantityHeader } = ProcessScanParts

interface ActionRowProps {
  children?: ReactNode
  end?: ReactNode
  /** "Qty" unless given */
  caption?: string
}

/** The grey row above a list of lines: buttons, then `end` and the caption of the last column. */
export function ActionRow({ children, end, caption }: ActionRowProps) {
  const { formatMessage } = useIntl()
  // The fallback is for a missing caption; an empty string is kept and shows no text.
  return (
    <OrderDetailsParts.Subheading>
      <BatchButtonContainer style={styles.buttons}>{children}</BatchButtonContainer>
      <View style={styles.end}>
        {end}
        <QuantityHeader style={!!end && styles.caption}>
          {caption ?? formatMessage(messages.shortQuantity)}
        </QuantityHeader>
      </View>
    </OrderDetailsParts.Subheading>
  )
}

/**
 * `buttons` takes up the free width, which pushes the other group to the right edge. `caption`
 * applies just when `end` stands beside it.
 */
const styles = StyleSheet.create({
  buttons: { flex: 1 },
  end: { flexDirection: 'row', alignItems: 'center' },
  caption: { marginLeft: 0 },
})
