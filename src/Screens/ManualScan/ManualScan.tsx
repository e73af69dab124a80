/*
 * Draws the screen on which a code is typed by hand, under a header with a back and a menu button.
 * The text, the checks and the onward path of the code live in `useManualScan`; here its values
 * are only bound to the field, the button and the popup. The keyboard's search key and the button
 * in the field both run the same `submit`. A rejected code raises the popup, and hiding that
 * clears the field through `dismissRejection`.
 */
import { DrawerActions } from '@react-navigation/native'
import { useIntl } from 'react-intl'
import { Image, Pressable, View } from 'react-native'
import { AlertPopup } from '@/Components/AlertPopup/AlertPopup'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { Icon } from '@/Components/Icon/Icon'
import { Images } from '@/Components/Images/Images'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { ScreenProps } from '@/navigation/routes'
import { messages } from './messages'
import { createStyles } from './styles'
import { type ManualScanParams, useManualScan } from './useManualScan'

export function ManualScan({ navigation, route }: ScreenProps<ManualScanParams>) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // A route opened without parameters has none to read; the empty object lets the hook take it
  // apart and the title fall back to the default.
  const params = route.params ?? {}
  // `canSubmit` governs only the button. The search key calls `submit` whatever the field holds,
  // so the check for blank text has to stay in the hook as well.
  const { field, text, setText, isUpperCase, canSubmit, submit, isRejected, dismissRejection } = useManualScan(
    navigation,
    params,
  )
  // Taps are "handled" so that the button in the field works at the first tap while the keyboard
  // is up. `blurOnSubmit` is off, so the field keeps the focus after the search key; the hook puts
  // the keyboard away once a code is forwarded. The button measures 24 and its `hitSlop` adds 10
  // on each side: 24 + 10 + 10 = 44.
  return (
    <ScreenContainer>
      <AppHeader
        title={params.title || formatMessage(messages.screenTitle)}
        onBackPress={navigation.goBack}
        actions={[
          { icon: 'menu', testID: 'manual-scan-menu', onPress: () => navigation.dispatch(DrawerActions.openDrawer()) },
        ]}
      />
      <KeyboardScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Image source={Images.Barcode} resizeMode="cover" style={styles.hero} accessibilityIgnoresInvertColors />
        <View style={styles.card}>
          <StyledText role="heading" variant="SEMIBOLD" type="xl" color={colors.FOREGROUND} textAlign="center">
            {formatMessage(messages.title)}
          </StyledText>
          <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center">
            {formatMessage(messages.description)}
          </StyledText>
        </View>
        <AppTextInput
          inputRef={field}
          label={formatMessage(messages.fieldLabel)}
          helper={formatMessage(messages.helper)}
          placeholder={formatMessage(messages.placeholder)}
          value={text}
          onChangeText={setText}
          onSubmitEditing={submit}
          blurOnSubmit={false}
          autoCapitalize={isUpperCase ? 'characters' : 'none'}
          autoCorrect={false}
          autoComplete="off"
          returnKeyType="search"
          containerStyle={styles.field}
          rightAdornment={
            <Pressable
              role="button"
              accessibilityLabel={formatMessage(messages.title)}
              accessibilityState={{ disabled: !canSubmit }}
              disabled={!canSubmit}
              hitSlop={10}
              onPress={submit}
              style={styles.submit}
            >
              <Icon name="corner-down-left" size={20} color={canSubmit ? colors.PRIMARY : colors.MUTED_FOREGROUND} />
            </Pressable>
          }
        />
      </KeyboardScrollView>
      <AlertPopup
        show={isRejected}
        title={formatMessage(messages.invalidItem)}
        message={formatMessage(messages.invalidItemHint)}
        onHide={dismissRejection}
      />
    </ScreenContainer>
  )
}
