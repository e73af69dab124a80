/*
 * Lets the user fill in a step's text and number fields in a sheet. The values are a draft keyed
 * by field; each is trimmed when its input loses the focus, and all shown ones again on save. Both
 * buttons end in submit, which closes the sheet and then hands the values over.
 */
import { useRef } from 'react'
import { useIntl } from 'react-intl'
import type { TextInput } from 'react-native'
import { useDraft } from '@/Components/Sheet/useDraft'
import type { FlowStep } from '@/constants'
import { NamedColors } from '@/theme'
import type { ExtraInfo } from '../FlowScan/stepRules'
import { FlowTextInput } from '../FlowTextInput/FlowTextInput'
import { InputSheet } from '../InputSheet/InputSheet'
import { messages } from './messages'

interface ExtraInfoModalProps {
  isVisible: boolean
  /**
   * Without fields the form has only its buttons.
   */
  fields?: FlowStep['settings']['extraInfoFields']
  initialData?: ExtraInfo
  /** Required fields may be empty: the caller checks them. */
  onSubmit: (values: ExtraInfo) => void
  onRequestClose: () => void
}

/**
 * Trims only the values under the given keys: { a: " x ", b: " y " } with ["a"] gives { a: "x", b:
 * " y " }. A key that has no value yet is not added.
 */
const trimmed = (values: ExtraInfo, keys: string[]) =>
  Object.fromEntries(Object.entries(values).map(([key, text]) => [key, keys.includes(key) ? text.trim() : text]))

/** The form over a step's extra-info fields. */
export function ExtraInfoModal({ isVisible, fields, initialData, onSubmit, onRequestClose }: ExtraInfoModalProps) {
  const { formatMessage } = useIntl()
  const [values, setValues] = useDraft(isVisible, initialData ?? {})
  // The inputs in the order of the shown fields, so that each can pass the focus on to the next.
  const inputs = useRef<(TextInput | null)[]>([])
  // Fields of other types get no input here. Values that initialData holds for them survive a save
  // unchanged, but Clear submits an empty object and drops them too.
  const typedFields = (fields ?? []).filter(({ type }) => type === 'string' || type === 'number')
  const submit = (submitted: ExtraInfo) => {
    // Closes first, so that whatever the caller opens in onSubmit is not closed again.
    onRequestClose()
    onSubmit(submitted)
  }
  // A tap on the button does not take the focus from the field that was typed in last.
  const keys = typedFields.map(({ key }) => key)
  const save = () => submit(trimmed(values, keys))
  return (
    <InputSheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      title={formatMessage(messages.title)}
      height={0.8}
      buttons={[
        { label: formatMessage(messages.save), onPress: save },
        { label: formatMessage(messages.clear), onPress: () => submit({}), color: NamedColors.Red_1 },
      ]}
    >
      {typedFields.map(({ key, label, type, isRequired }, index) => {
        // The last input ends the typing; the others keep the keyboard up while the focus moves
        // on.
        const isLast = index === typedFields.length - 1
        return (
          <FlowTextInput
            key={key}
            ref={(input) => {
              // React passes null when the input goes away. The focus call allows for that, and
              // for the last field, which has no successor.
              inputs.current[index] = input
            }}
            title={label}
            placeholder={label}
            isRequired={isRequired}
            value={values[key] ?? ''}
            onChangeText={(text) => setValues((held) => ({ ...held, [key]: text }))}
            onBlur={() => setValues((held) => trimmed(held, [key]))}
            keyboardType={type === 'number' ? 'number-pad' : 'default'}
            returnKeyType={isLast ? 'done' : 'next'}
            blurOnSubmit={isLast}
            onSubmitEditing={() => inputs.current[index + 1]?.focus()}
          />
        )
      })}
    </InputSheet>
  )
}
