import { useIntl } from 'react-intl'
import { StyleSheet } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { SafeArea } from '@/Components/SafeArea/SafeArea'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { showProcessExitConfirmation } from '@/dialogs'
import { commonMessages } from '@/i18n'
import { isInProcess, navigateTo, navigationRef } from '@/navigation/navigate'
import { SPACING } from '@/theme'
import { messages } from './messages'

export interface DrawFailureProps {
  /** Only something drawn has failed: the screen's own state is still there. */
  keepsWork?: boolean
  /** Nothing else is left, and a new start begins at the menu. */
  isWholeApp?: boolean
  onRetry: () => void
}

/** Stands in the place of what could not be drawn. */
export function DrawFailure({ keepsWork, isWholeApp, onRetry }: DrawFailureProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const hasWork = !!keepsWork && isInProcess()
  const openMenu = () => (hasWork ? showProcessExitConfirmation(formatMessage, navigationRef) : navigateTo('Home'))
  return (
    <SafeArea style={[styles.place, { backgroundColor: colors.BACKGROUND }]}>
      <StyledText color={colors.FOREGROUND} textAlign="center" accessibilityRole="alert">
        {formatMessage(messages.notShown)}
        {hasWork && ` ${formatMessage(messages.kept)}`}
      </StyledText>
      {!isWholeApp && <AppButton label={formatMessage(commonMessages.retry)} onPress={onRetry} />}
      <AppButton look="plain" label={formatMessage(messages.menu)} onPress={isWholeApp ? onRetry : openMenu} />
    </SafeArea>
  )
}

const styles = StyleSheet.create({
  place: { flexGrow: 1, justifyContent: 'center', padding: SPACING[6], gap: SPACING[4] },
})
