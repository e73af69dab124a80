import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { EnterField } from '@/Components/EnterField/EnterField'
import { InputParts } from '@/Components/InputParts/InputParts'
import type { ScreenProps } from '@/navigation/routes'
import { codeFieldProps } from '@/Screens/Pos/EntryPage/codeFieldProps'
import { EntryPage } from '@/Screens/Pos/EntryPage/EntryPage'
import type { ProductEntryParams } from '@/Screens/Pos/params'
import { messages } from './messages'
import { useProductEntry } from './useProductEntry'

/** Adds a product to the order by its code and a typed quantity. */
export function PosProductManualScan(props: ScreenProps<ProductEntryParams>) {
  const { formatMessage } = useIntl()
  const entry = useProductEntry(props)
  const item = formatMessage(messages.item)
  const quantity = formatMessage(messages.quantity)
  return (
    <EntryPage heading={formatMessage(messages.title)}>
      <View>
        <InputParts.Label>{item}</InputParts.Label>
        <EnterField subject={item} {...entry.code} {...codeFieldProps(entry.submitCode)} />
      </View>
      {entry.isCountShown && (
        <View>
          <InputParts.Label>{quantity}</InputParts.Label>
          <EnterField
            subject={quantity}
            {...entry.count}
            keyboardType="number-pad"
            autoFocus={!props.route.params?.barCode}
            onEnter={entry.submitCount}
          />
        </View>
      )}
    </EntryPage>
  )
}
