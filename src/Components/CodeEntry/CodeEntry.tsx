/*
 * Lays out a scrolling screen with a header, a picture, an explanation and one text field with a
 * submit button inside it. It keeps no text of its own: the caller holds the value and passes it
 * in through `field`, along with the decision whether it can be submitted. The button and the
 * keyboard's submit key both lead to `onSubmit`.
 */
import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { AppTextInput, type AppTextInputProps } from '@/Components/AppTextInput/AppTextInput'
import { Icon } from '@/Components/Icon/Icon'
import { Images } from '@/Components/Images/Images'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { openDrawer } from '@/navigation/navigate'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

interface CodeEntryProps {
  title: string
  /**
   * Also the spoken name of the submit button, which shows only an icon.
   */
  heading: string
  description: string
  menuTestID: string
  /**
   * Spread last onto the input, so anything set here replaces the screen's own settings, including
   * `onSubmitEditing`, `autoCapitalize` and `rightAdornment`.
   */
  field: AppTextInputProps
  /**
   * Only asks the keyboard for capitals; pasted text can still hold small letters, so a caller
   * that needs capitals has to convert the value.
   */
  isUpperCase: boolean
  /**
   * Disables and greys the button. The keyboard's submit key calls `onSubmit` without consulting
   * it, so the handler can run while this is false.
   */
  canSubmit: boolean
  onSubmit: () => void
  /** stands under the field */
  children?: ReactNode
}

/** A screen with one field for a code. */
export function CodeEntry({
  title,
  heading,
  description,
  menuTestID,
  field,
  isUpperCase,
  canSubmit,
  onSubmit,
  children,
}: CodeEntryProps) {
  const navigation = useNavigation()
  const colors = useColors()
  // The scroll view below keeps taps "handled", so the submit button reacts to the first touch
  // while the keyboard is open instead of merely closing it.
  const styles = useStyles(createStyles)
  return (
    <ScreenContainer>
      <AppHeader
        title={title}
        onBackPress={navigation.goBack}
        actions={[{ icon: 'menu', testID: menuTestID, onPress: openDrawer }]}
      />
      <KeyboardScrollView
        bottomOffset={150}
        extraKeyboardSpace={150}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <Image source={Images.Barcode} resizeMode="cover" style={styles.hero} accessibilityIgnoresInvertColors />
        <View style={styles.card}>
          <StyledText role="heading" variant="SEMIBOLD" type="xl" color={colors.FOREGROUND} textAlign="center">
            {heading}
          </StyledText>
          <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center">
            {description}
          </StyledText>
        </View>
        <AppTextInput
          onSubmitEditing={onSubmit}
          autoCapitalize={isUpperCase ? 'characters' : 'none'}
          autoCorrect={false}
          autoComplete="off"
          returnKeyType="search"
          containerStyle={styles.field}
          rightAdornment={
            <Pressable
              role="button"
              accessibilityLabel={heading}
              accessibilityState={{ disabled: !canSubmit }}
              disabled={!canSubmit}
              hitSlop={10}
              onPress={onSubmit}
              style={styles.submit}
            >
              <Icon name="corner-down-left" size={20} color={canSubmit ? colors.PRIMARY : colors.MUTED_FOREGROUND} />
            </Pressable>
          }
          {...field}
        />
        {children}
      </KeyboardScrollView>
    </ScreenContainer>
  )
}

/**
 * The submit button measures 24 by 24; its `hitSlop` of 10 on each side brings the touch area to
 * 44 by 44.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    content: { paddingBottom: SPACING[8] },
    hero: { width: '100%', height: 240 },
    card: {
      margin: SPACING[4],
      padding: SPACING[4],
      gap: SPACING[2],
      borderWidth: 1,
      borderColor: colors.BORDER,
      borderRadius: RADIUS.MD,
      backgroundColor: colors.BACKGROUND,
    },
    field: { marginHorizontal: SPACING[4] },
    submit: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
  })
