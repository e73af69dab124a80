/*
 * Shows one text field for a customer's code and keeps what is typed in local state. The callback
 * given to codeFieldProps passes the props and the text, unchanged, to confirmCustomer, which
 * moves on only while this screen has focus.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { EnterField } from '@/Components/EnterField/EnterField'
import type { ScreenProps } from '@/navigation/routes'
import { confirmCustomer } from '@/Screens/Pos/confirmCustomer'
import { codeFieldProps } from '@/Screens/Pos/EntryPage/codeFieldProps'
import { EntryPage } from '@/Screens/Pos/EntryPage/EntryPage'
import type { NewOrderParams } from '@/Screens/Pos/params'
import { useFocusedField } from '@/scanning/useTypedCode'
import { messages } from './messages'

/** Takes the customer's code typed by hand. */
export function ScanTeamManualScan(props: ScreenProps<NewOrderParams>) {
  const { formatMessage } = useIntl()
  const field = useFocusedField()
  const [code, setCode] = useState('')
  // One text is both the page heading and the field's accessibility label, so the two cannot
  // differ.
  const heading = formatMessage(messages.title)
  return (
    <EntryPage heading={heading}>
      <EnterField
        ref={field}
        accessibilityLabel={heading}
        value={code}
        onChangeText={setCode}
        {...codeFieldProps(() => confirmCustomer(props, code))}
      />
    </EntryPage>
  )
}
