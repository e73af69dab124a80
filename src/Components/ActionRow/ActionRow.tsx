import type { ReactNode } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { ProcessScanParts } from '@/Components/ProcessScanParts/ProcessScanParts'
import { messages } from './messages'

const { BatchButtonContainer, QuantityHeader } = ProcessScanParts

/** The grey row above a list of lines: buttons, then `end` and the caption of the quantity column. */
export function ActionRow({ children, end }: { children?: ReactNode; end?: ReactNode }) {
  const { formatMessage } = useIntl()
  return (
    <OrderDetailsParts.Subheading>
      <BatchButtonContainer style={styles.buttons}>{children}</BatchButtonContainer>
      <View style={styles.end}>
        {end}
        <QuantityHeader style={!!end && styles.caption}>{formatMessage(messages.shortQuantity)}</QuantityHeader>
      </View>
    </OrderDetailsParts.Subheading>
  )
}

const styles = StyleSheet.create({
  buttons: { flex: 1 },
  end: { flexDirection: 'row', alignItems: 'center' },
  caption: { marginLeft: 0 },
})
