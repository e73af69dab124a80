/*
 * Draws the form that both creation modes share, from the header down to the buttons, and keeps no
 * state of its own. Values come from `form` and changes go back through its setters, while
 * leaving, dialogs and their closing go through `submission`. The caller supplies what differs:
 * the fields on top, the limits of the quantity, the note and the actions behind the buttons.
 */
import type { ReactNode } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { AlertModal } from '@/Components/AlertModal/AlertModal'
import { AppButton } from '@/Components/AppButton/AppButton'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { SPACING, type ThemeColors } from '@/theme'
import { messages } from './messages'
import { QuantityInput, type QuantityInputProps } from './QuantityInput'
import type { Submission } from './useSubmission'
import type { VariantForm } from './useVariantForm'
import { VariantField } from './VariantField'

interface CreationLayoutProps {
  title: string
  /**
   * Either part may be missing; the subtitle then gets an empty text in its place.
   */
  item?: { tag?: string; name?: string }
  /**
   * Shared with the caller's hook, which reads the same values when it books; edits made here need
   * no further hand-over.
   */
  form: VariantForm
  /**
   * Its `notice` is shown by the dialog at the end of this layout, so a message told through it
   * appears only while this is rendered.
   */
  submission: Submission
  /**
   * Kept apart from `submission.isBusy` because the stock mode also waits for its locations. It
   * disables the buttons and lays the overlay over the screen.
   */
  isBusy: boolean
  /** where the units go; stands above the form */
  children: ReactNode
  /**
   * Without it the quantity has no upper limit and no caption.
   */
  stepper?: Pick<QuantityInputProps, 'maxQuantity' | 'captionFormatter'>
  /** a line above the buttons */
  note?: string
  /** without it there is no such button */
  onGenerate?: () => void
  /**
   * Varies with the mode, and in the stock mode also with the count, whereas the other button has
   * a fixed text.
   */
  printLabel: string
  /**
   * Required, unlike `onGenerate`: the print button is drawn in every case and takes the full
   * width when it stands alone.
   */
  onPrint: () => void
}

/** What the screen looks like in both of its modes. */
export function CreationLayout(props: CreationLayoutProps) {
  const { title, item, form, submission, isBusy, children, stepper, note, onGenerate, printLabel, onPrint } = props
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const nameAction = useActionName()
  // Used three times: as the caption, as the field's placeholder and as the title of the info
  // dialog.
  const barcodeLabel = formatMessage(messages.gs1BarcodeLabel)
  // The back button calls `submission.leave`, which does nothing once the screen has lost focus,
  // so a second tap during the transition can't close the screen beneath as well. `form.count`
  // only seeds the quantity field; after that the field owns its text and reports limited numbers
  // through `setCount`.
  return (
    <ScreenContainer edges={['top', 'bottom', 'left', 'right']}>
      <AppHeader
        onBackPress={submission.leave}
        title={title}
        subtitle={formatMessage(messages.itemSubtitle, { tag: item?.tag ?? '', name: item?.name ?? '' })}
      />
      <KeyboardScrollView contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
        {children}
        <QuantityInput
          {...stepper}
          label={formatMessage(messages.generateSeries)}
          initialQuantity={form.count}
          isAutogenerate={form.isAutogenerate}
          onUpdateQuantity={form.setCount}
        />
        <View style={styles.barcode}>
          <View style={styles.barcodeLabel}>
            <StyledText variant="MEDIUM" type="sm" color={colors.FOREGROUND}>
              {barcodeLabel}
            </StyledText>
            <GlyphButton
              icon="info"
              size={16}
              color={colors.MUTED_FOREGROUND}
              label={nameAction('info')}
              onPress={() => submission.tell({ title: barcodeLabel, message: formatMessage(messages.gs1BarcodeInfo) })}
              style={styles.info}
            />
          </View>
          <AppTextInput
            placeholder={barcodeLabel}
            value={form.barcode}
            onChangeText={form.enterBarcode}
            autoCorrect={false}
          />
        </View>
        {form.fields.map((field) => (
          <VariantField key={field.name} field={field} form={form} />
        ))}
      </KeyboardScrollView>
      {!!note && (
        <StyledText type="xs" textAlign="right" color={colors.MUTED_FOREGROUND} style={styles.note}>
          {note}
        </StyledText>
      )}
      <View style={styles.bar}>
        {onGenerate && (
          <AppButton
            icon="plus"
            label={formatMessage(messages.generateVariants)}
            onPress={onGenerate}
            disabled={isBusy}
            style={styles.button}
          />
        )}
        <AppButton
          look="outline"
          icon="printer"
          label={printLabel}
          onPress={onPrint}
          disabled={isBusy}
          style={[styles.button, styles.tinted]}
        />
      </View>
      {isBusy && <BusyOverlay />}
      <AlertModal alertModal={submission.notice} onRequestClose={submission.closeNotice} />
    </ScreenContainer>
  )
}

/**
 * The tint appends an alpha byte to the theme colour: hex 1A is 26, and 26 / 255 is about 10 %.
 * This needs `PRIMARY` to be a six-digit hex colour; a short or named one would give an invalid
 * value.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    form: { padding: SPACING[4], gap: SPACING[4] },
    barcode: { gap: SPACING[2] },
    barcodeLabel: { flexDirection: 'row', alignItems: 'center' },
    info: { marginVertical: -12, marginLeft: -6 },
    note: { paddingHorizontal: SPACING[4], paddingVertical: SPACING[2] },
    bar: {
      flexDirection: 'row',
      paddingHorizontal: SPACING[4],
      paddingVertical: SPACING[3],
      gap: SPACING[3],
      borderTopWidth: 1,
      borderTopColor: colors.BORDER,
    },
    button: { flex: 1, paddingHorizontal: SPACING[1], gap: SPACING[1] },
    tinted: { backgroundColor: `${colors.PRIMARY}1A` },
  })
