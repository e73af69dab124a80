/*
 * Shows an item's status, labels and plain values as chips, each kind with a sheet for changing
 * it. The values belong to the caller: these controls keep only whether their sheet is open, and
 * every choice or removal goes out through `onChange`, to come back as new props. `LabelChips` and
 * `ValueChips` share `Chip` and `AddButton`, while the status is a single badge that opens its
 * sheet itself.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { Icon } from '@/Components/Icon/Icon'
import { LabelledField } from '@/Components/LabelledField/LabelledField'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { useAppSelector } from '@/store'
import { VALUE_LIMITS } from './itemForm'
import { messages, statusMessages } from './messages'
import { AddValueSheet } from './sheets/AddValueSheet'
import { LabelsSelectSheet } from './sheets/LabelsSelectSheet'
import { Dot } from './sheets/SheetParts'
import { StatusSelectSheet } from './sheets/StatusSelectSheet'
import { createStyles } from './styles'

/**
 * `Value` is the whole new value, not the difference: removing one of three labels hands over the
 * two that remain.
 */
interface ControlProps<Value> {
  label: string
  disabled: boolean
  onChange: (value: Value) => void
}

export function StatusBadge({ status, disabled, onChange }: ControlProps<string> & { status: string }) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const [isOpen, setIsOpen] = useState(false)
  // The success colour is kept for an active item that can be edited; anything else, a disabled
  // active one included, is muted.
  const color = status === 'ACTIVE' && !disabled ? colors.SUCCESS : colors.MUTED_FOREGROUND
  const label = formatMessage(messages.status)
  // A status without a message gives an empty text. The check comes first because `formatMessage`
  // needs a descriptor and can't be given undefined.
  const text = status in statusMessages ? formatMessage(statusMessages[status as keyof typeof statusMessages]) : ''
  return (
    <LabelledField label={label}>
      <Pressable
        role="button"
        accessibilityLabel={`${label}, ${text}`}
        disabled={disabled}
        hitSlop={6}
        onPress={() => setIsOpen(true)}
        style={[styles.chip, styles.badge, { backgroundColor: disabled ? colors.MUTED : `${color}1A` }]}
      >
        <Dot color={color} />
        <StyledText variant="MEDIUM" type="sm" color={color}>
          {text}
        </StyledText>
        <Icon name="chevron-down" size={16} color={color} />
      </Pressable>
      <StatusSelectSheet isVisible={isOpen} onClose={() => setIsOpen(false)} value={status} onChange={onChange} />
    </LabelledField>
  )
}

export function LabelChips({ label, ids, disabled, onChange }: ControlProps<string[]> & { ids: string[] }) {
  const { formatMessage } = useIntl()
  const styles = useStyles(createStyles)
  // Before the labels are loaded the list is empty, so no chips show, whatever `ids` holds.
  const labels = useAppSelector((state) => state.application.labels) ?? []
  const [isOpen, setIsOpen] = useState(false)
  // Chips follow the order of the stored labels, not that of `ids`, and an id without a stored
  // label has no chip. Removal filters `ids` itself, so such an id is kept: with ids a, z, b and
  // stored labels b, a the chips are b, a, and removing a hands over z, b.
  return (
    <LabelledField label={label}>
      <View style={styles.chips}>
        {labels
          .filter(({ _id }) => ids.includes(_id))
          .map(({ _id, text, color }) => (
            <Chip key={_id} {...{ text, color, disabled }} onRemove={() => onChange(ids.filter((id) => id !== _id))} />
          ))}
        <AddButton label={formatMessage(messages.addLabels)} disabled={disabled} onPress={() => setIsOpen(true)} />
      </View>
      <LabelsSelectSheet
        isVisible={isOpen}
        onClose={() => setIsOpen(false)}
        selectedIds={ids}
        availableLabels={labels}
        onChange={onChange}
      />
    </LabelledField>
  )
}

export function ValueChips({ label, values, disabled, onChange }: ControlProps<string[]> & { values: string[] }) {
  const { formatMessage } = useIntl()
  const styles = useStyles(createStyles)
  const [isOpen, setIsOpen] = useState(false)
  // The lengths go to the sheet, while `count` is applied here: once that many values exist, the
  // add button disappears until one is removed.
  const { minLength, maxLength, count } = VALUE_LIMITS
  // The text is both the key and what removal compares, so values have to be unique. The `Set`
  // keeps them so: adding 'x' to ['x', 'y'] hands over ['x', 'y'], with the order unchanged.
  return (
    <LabelledField label={label}>
      <View style={styles.chips}>
        {values.map((text) => (
          <Chip
            key={text}
            {...{ text, disabled }}
            onRemove={() => onChange(values.filter((other) => other !== text))}
          />
        ))}
        {values.length < count && (
          <AddButton label={formatMessage(messages.add)} disabled={disabled} onPress={() => setIsOpen(true)} />
        )}
      </View>
      <AddValueSheet
        {...{ label, minLength, maxLength }}
        isVisible={isOpen}
        onClose={() => setIsOpen(false)}
        helperText={formatMessage(messages.nicknameHelper)}
        onSubmit={(value) => onChange([...new Set([...values, value])])}
      />
    </LabelledField>
  )
}

/**
 * The props are spread first, so the look, icon and style given here can't be replaced by a
 * caller. Calling the hook inside the markup is allowed, as it runs on every render of this
 * component.
 */
const AddButton = (props: { label: string; disabled: boolean; onPress: () => void }) => (
  <AppButton {...props} look="plain" icon="square-plus" style={useStyles(createStyles).add} />
)

interface ChipProps {
  text: string
  /** a plain chip without it */
  color?: string
  disabled: boolean
  onRemove: () => void
}

/**
 * The label of the remove button includes the chip's text, so that a screen reader can tell the
 * buttons of several chips apart.
 */
function Chip({ text, color, disabled, onRemove }: ChipProps) {
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // A label's own colour serves for text, dot and cross; a plain chip takes the theme's foreground
  // and a border instead.
  const ink = color ?? colors.FOREGROUND
  // Adding 1A to a six-digit hex colour sets its opacity to 26 of 255, about a tenth: '#336699'
  // becomes '#3366991A'. Other notations, such as a colour name or three digits, would not give a
  // valid colour this way.
  return (
    <View style={[styles.chip, color ? { backgroundColor: `${color}1A` } : styles.bordered]}>
      {!!color && <Dot color={color} />}
      <StyledText variant="MEDIUM" type="sm" color={ink} style={styles.shrink}>
        {text}
      </StyledText>
      <GlyphButton
        icon="x"
        size={16}
        color={disabled ? colors.MUTED_FOREGROUND : ink}
        label={nameAction('remove', text)}
        disabled={disabled}
        onPress={onRemove}
        style={styles.chipRemove}
      />
    </View>
  )
}
