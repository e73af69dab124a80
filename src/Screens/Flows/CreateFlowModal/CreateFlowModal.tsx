/*
 * Builds a form dialog from a list of field descriptions and turns the input into one object of
 * trimmed strings. Typed text is held apart from the defaults, and textOf joins the two for the
 * display, the check and the submit alike, so these cannot disagree. While the caller's promise is
 * pending, the submit button is marked as loading.
 */
import { useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { Icon } from '@/Components/Icon/Icon'
import { useDraft } from '@/Components/Sheet/useDraft'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import type { Flow } from '@/constants'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import { showFailure } from '../showFailure'
import { messages } from './messages'

/** What a flow's list gives to its create form. */
export interface CreateFormProps {
  /**
   * The flow's list owns this; the form only asks for a change through onRequestClose.
   */
  isVisible: boolean
  onRequestClose: () => void
  /**
   * Called once the new entry exists: the list then closes the form and loads its rows again.
   */
  onSuccess: () => void
  flow: Flow
}

/**
 * Key ties the fields to the result: onSubmit gets a string under the key of each field. Keys must
 * differ, since they also serve as React keys and as the places where typed text is held.
 */
interface Field<Key> {
  key: Key
  label: string
  placeholder?: string
  /**
   * Blank text does not count as filled in; a default value does.
   */
  required?: boolean
  multiline?: boolean
  /** shown until the user types in the field */
  defaultValue?: string
}

interface CreateFlowModalProps<Key extends string> {
  isVisible: boolean
  onRequestClose: () => void
  title: string
  submitLabel?: string
  /** glyph name */
  icon?: string
  /**
   * Their order here is their order on the screen.
   */
  fields: Field<Key>[]
  /** Gets the trimmed values, and closes the dialog. When it throws, the user is told why and keeps what was typed. */
  onSubmit: (values: Record<Key, string>) => Promise<void>
  /** for a failure without a text of its own */
  failureText: MessageDescriptor
}

/** The form dialog in which an order or a job is created. */
export function CreateFlowModal<Key extends string>({
  isVisible,
  onRequestClose,
  title,
  submitLabel,
  icon = 'package-open',
  fields,
  onSubmit,
  failureText,
}: CreateFlowModalProps<Key>) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Holds only the fields that were edited. The others keep following their defaultValue, even if
  // it changes while the dialog is open.
  const [typed, setTyped] = useDraft<Partial<Record<Key, string>>>(isVisible, {})
  // Not part of the draft, because it follows the pending promise and not the visibility of the
  // dialog.
  const [isSubmitting, setIsSubmitting] = useState(false)
  // Only a missing entry falls back to the default. With the default "A1", a field that the user
  // emptied holds "" and stays empty instead of showing "A1" again.
  const textOf = ({ key, defaultValue = '' }: Field<Key>) => typed[key] ?? defaultValue
  // With no required field the form can be submitted at once.
  const isValid = fields.every((field) => !field.required || textOf(field).trim())

  const submit = async () => {
    setIsSubmitting(true)
    try {
      // Untouched fields are included with their defaults, and blank optional ones as "", so the
      // caller finds every key. Object.fromEntries loses the key type, hence the cast below.
      const values = Object.fromEntries(fields.map((field) => [field.key, textOf(field).trim()]))
      await onSubmit(values as Record<Key, string>)
    } catch (error) {
      // The error ends here. The draft is left alone, so the user can correct the input and submit
      // again.
      showFailure(error, failureText)
    } finally {
      // Runs after success and failure alike; otherwise one failed attempt would leave the button
      // loading.
      setIsSubmitting(false)
    }
  }

  return (
    <DialogLayer isVisible={isVisible} onRequestClose={onRequestClose} label={title}>
      <View style={styles.card}>
        <View style={styles.header}>
          <Icon name={icon} size={24} color={colors.FOREGROUND} />
          <StyledText
            role="heading"
            variant="SEMIBOLD"
            size={18}
            color={colors.FOREGROUND}
            numberOfLines={1}
            adjustsFontSizeToFit
            style={styles.title}
          >
            {title}
          </StyledText>
          <GlyphButton icon="x" color={colors.FOREGROUND} label={nameAction('close')} onPress={onRequestClose} />
        </View>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.fields}>
          {fields.map((field) => (
            <AppTextInput
              key={field.key}
              label={field.label}
              placeholder={field.placeholder}
              value={textOf(field)}
              onChangeText={(text) => setTyped((held) => ({ ...held, [field.key]: text }))}
              multiline={field.multiline}
              inputStyle={field.multiline && styles.multiline}
            />
          ))}
        </ScrollView>
        <AppButton
          label={submitLabel ?? formatMessage(messages.create)}
          disabled={!isValid}
          loading={isSubmitting}
          onPress={submit}
          style={styles.submit}
        />
      </View>
    </DialogLayer>
  )
}

/**
 * The card may shrink below the height of its content, and then the fields scroll between the
 * header and the submit button.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    card: {
      flexShrink: 1,
      width: '100%',
      maxWidth: 700,
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.LG,
      backgroundColor: colors.BACKGROUND,
    },
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: SPACING[2],
      padding: SPACING[2],
      paddingLeft: SPACING[4],
    },
    title: { flex: 1 },
    fields: { gap: SPACING[4], paddingHorizontal: SPACING[4], paddingBottom: SPACING[2] },
    multiline: { minHeight: 61, paddingVertical: SPACING[2], textAlignVertical: 'top' },
    submit: { margin: SPACING[4] },
  })
