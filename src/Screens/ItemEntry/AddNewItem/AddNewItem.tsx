/*
 * Shows the form for a new item and leaves its logic to `useNewItem`, which receives the
 * navigation and the whole of the params. The hook returns the fields to draw, their values and
 * errors, and the two ways out, `enter` and `leave`. Values and errors are looked up by
 * `field.name`, so a change made in a `NewItemField` comes back to it through the hook. The photo
 * travels apart from the values, as a file and not a text.
 */
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { Icon } from '@/Components/Icon/Icon'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import type { InventoryRecord } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import type { ItemNotFoundParams } from '@/Screens/ItemEntry/ItemNotFound/ItemNotFound'
import { getStepTitle } from '@/scanning/stepTitle'
import { SPACING, type ThemeColors } from '@/theme'
import { messages } from './messages'
import { NewItemField } from './NewItemField'
import { useNewItem } from './useNewItem'

/**
 * Adds the callbacks to what the previous screen takes; `barcode`, `name` and `title`, read below,
 * come from `ItemNotFoundParams`.
 */
export interface AddNewItemParams extends ItemNotFoundParams {
  /**
   * Receives the tag alone, whereas the callback below it receives the whole record.
   */
  onItemCreated: (tag: string) => void
  onItemCreatedWithDetails: (item: InventoryRecord) => void
  /** the user leaves without the item, though its details are required */
  onRemoveConfirm: () => void
}

/** Makes an inventory item of a scanned code, with the details that the tenant wants of new ones. */
export function AddNewItem({ navigation, route: { params = {} } }: ScreenProps<AddNewItemParams>) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // There is one `photo` for the whole form: every field is handed it, but only one of type
  // 'photo' shows it.
  const { fields, values, change, photo, setPhoto, errors, isSaving, enter, leave } = useNewItem(navigation, params)
  // The header's back button and the chip with the code both call `leave`, so removing the code is
  // the same as going back. With no fields a banner explains why the form is empty, and Enter
  // stays usable. While `isSaving` holds, Enter is disabled and the overlay is drawn last, on top
  // of the rest. `keyboardShouldPersistTaps` lets a tap on a button count at once while the
  // keyboard is open, instead of only closing it.
  return (
    <ScreenContainer>
      <AppHeader title={params.title} subtitle={getStepTitle('', params.name, 2)} onBackPress={leave} />
      <KeyboardScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        <Pressable
          role="button"
          accessibilityLabel={nameAction('remove', params.barcode)}
          onPress={leave}
          testID="new-item-barcode"
          style={styles.chip}
        >
          <Icon name="scan-barcode" size={20} color={colors.PRIMARY} />
          <StyledText variant="MEDIUM" type="sm" color={colors.FOREGROUND} numberOfLines={1} style={styles.code}>
            {params.barcode}
          </StyledText>
          <Icon name="x" size={18} color={colors.MUTED_FOREGROUND} />
        </Pressable>
        {!fields.length && (
          <StyledText type="sm" color={colors.PRIMARY_FOREGROUND} style={styles.banner}>
            {formatMessage(messages.noFields)}
          </StyledText>
        )}
        {fields.map((field) => (
          <NewItemField
            key={field.name}
            field={field}
            value={values[field.name]}
            onChange={change}
            photo={photo}
            onPhotoChange={setPhoto}
            error={errors[field.name]}
          />
        ))}
      </KeyboardScrollView>
      <View style={styles.footer}>
        <AppButton
          icon="circle-check"
          label={formatMessage(messages.enter)}
          onPress={enter}
          disabled={isSaving}
          testID="new-item-enter"
        />
      </View>
      {isSaving && <BusyOverlay />}
    </ScreenContainer>
  )
}

/**
 * The chip's background appends an alpha of 1A, 26 of 255 or about a tenth, to the colour, so
 * `PRIMARY` has to be a six-digit hex value: '#336699' becomes '#3366991A'. Its radius of 22 is
 * half the minimum height of 44, which rounds the ends fully. `flexShrink` on `code` makes a long
 * barcode give way, so that the icons beside it stay in view. The form and the footer share a
 * width of 640 and so line up on wide screens.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    form: { width: '100%', maxWidth: 640, alignSelf: 'center', gap: SPACING[4], padding: SPACING[4] },
    chip: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'flex-start',
      maxWidth: '100%',
      minHeight: 44,
      gap: SPACING[2],
      paddingHorizontal: SPACING[4],
      borderRadius: 22,
      backgroundColor: `${colors.PRIMARY}1A`,
    },
    code: { flexShrink: 1 },
    banner: { padding: SPACING[3], borderRadius: 6, backgroundColor: colors.PRIMARY },
    footer: { width: '100%', maxWidth: 640, alignSelf: 'center', padding: SPACING[4] },
  })
