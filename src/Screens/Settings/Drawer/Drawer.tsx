/*
 * Draws the navigation drawer: a header with the application's name, the entries, and a block for
 * the signed-in user. Entries close the drawer before they navigate. Home and logout go further,
 * since both may have to ask before work in progress is left. While the drawer is open it also
 * takes over the back button and receives dialog focus handling.
 */
import { type DrawerContentComponentProps, useDrawerStatus } from '@react-navigation/drawer'
import { useEffect } from 'react'
import { useIntl } from 'react-intl'
import { Platform, Pressable, ScrollView, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { SyncDot } from '@/Components/BlinkingDot/SyncDot'
import { Icon } from '@/Components/Icon/Icon'
import { useDialogFocus } from '@/Components/Sheet/useDialogFocus'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { getExitWarning, showConfirmation, showProcessExitConfirmation, toParagraphs } from '@/dialogs'
import { goHomeMessages } from '@/i18n'
import { isInProcess } from '@/navigation/navigate'
import { onBack } from '@/platform/hardwareBack'
import { useAppDispatch, useAppSelector } from '@/store'
import { logout } from '@/store/auth'
import { selectCompletedTaskCount, selectTaskCount } from '@/store/finishedTasks'
import { DrawerEntry } from './DrawerEntry'
import { getInitials } from './getInitials'
import { messages } from './messages'
import { createStyles } from './styles'

/**
 * The wait between the decision to sign out and the logout itself; the drawer has already been
 * told to close when it starts.
 */
const LOGOUT_DELAY_MS = 500

/** The panel behind the menu button. */
export function Drawer({ navigation }: DrawerContentComponentProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const dispatch = useAppDispatch()
  // The header falls back to a fixed name while no application is loaded, and also when its name
  // is empty.
  const applicationName = useAppSelector((root) => root.application.data?.name)
  // A total of 0 drops the second line of the sync entry; with 3 of 5 tasks completed it reads "3
  // of 5 synced".
  const total = useAppSelector(selectTaskCount)
  const completed = useAppSelector(selectCompletedTaskCount)

  const isOpen = useDrawerStatus() === 'open'
  // The back handler exists only while the drawer is open, so a closed drawer doesn't swallow the
  // press. What onBack returns becomes the effect's cleanup, which runs on closing and on
  // unmounting.
  useEffect(() => {
    if (!isOpen) return
    return onBack(() => {
      navigation.closeDrawer()
      return true
    })
  }, [isOpen, navigation])

  // The result is spread onto the panel, and closeDrawer is handed over as the way to close it.
  const focusProps = useDialogFocus(isOpen, useActionName()('menu'), navigation.closeDrawer)

  // Returns a handler rather than navigating at once, so open('About') can be passed straight to
  // onPress. Calling it directly takes a second pair of parentheses, as openHome does.
  const open = (screen: string) => () => {
    navigation.closeDrawer()
    navigation.navigate(screen)
  }
  // The process check has to come before the navigation, which may change what is in front. The
  // question is then shown over Home, and without a process the tap simply navigates.
  const openHome = () => {
    // With a process in front, Home means the menu beneath it; leaving a process is always asked for.
    const shouldAsk = isInProcess()
    open('Home')()
    if (shouldAsk) showProcessExitConfirmation(formatMessage, navigation)
  }
  // Closes the drawer first, then either signs out after the delay or asks for confirmation if
  // there is something to warn about. Declining leaves the user signed in with the drawer closed.
  const signOut = () => {
    navigation.closeDrawer()
    // Read once, so the text shown and the flag passed to logout come from the same state.
    const warning = getExitWarning(true)
    // The flag is true exactly when a warning was found, and so when the user has confirmed it.
    // The delay runs from this call, thus after the confirmation and not from the first tap.
    const leave = () => setTimeout(() => dispatch(logout(!!warning)), LOGOUT_DELAY_MS)
    if (!warning) return void leave()
    // The dialog joins the warning and the closing question as separate paragraphs.
    showConfirmation({
      title: formatMessage(messages.logout),
      message: toParagraphs(warning, formatMessage(goHomeMessages.question)),
      onSuccessPress: leave,
    })
  }

  // A closed drawer stays mounted, so it must be taken out of reach by hand: panelClosed does this
  // on the web, and no-hide-descendants hides the contents from Android's screen readers.
  return (
    <SafeAreaView
      {...focusProps}
      edges={['top', 'bottom', 'right']}
      style={[styles.panel, !isOpen && styles.panelClosed]}
      importantForAccessibility={isOpen ? 'auto' : 'no-hide-descendants'}
    >
      <View style={styles.header}>
        <View style={styles.headerIcon}>
          <Icon name="gallery-vertical-end" size={18} color={colors.PRIMARY_FOREGROUND} />
        </View>
        <StyledText variant="SEMIBOLD" type="base" color={colors.SIDEBAR_FOREGROUND} style={styles.headerTitle}>
          {applicationName || 'Pellumo'}
        </StyledText>
      </View>
      <ScrollView style={styles.entries}>
        <View style={styles.section}>
          <DrawerEntry lucide="house" label={formatMessage(messages.home)} onPress={openHome} />
          {Platform.OS !== 'ios' && (
            <DrawerEntry lucide="scan-barcode" label={formatMessage(messages.rfid)} onPress={open('Settings')} />
          )}
          <DrawerEntry
            lucide="repeat-2"
            label={formatMessage(messages.dataSync)}
            desc={total ? formatMessage(messages.dataSyncDesc, { completed, total }) : undefined}
            dot={<SyncDot busyColor={colors.Red_1} waitingColor={colors.warning} />}
            onPress={open('DataSync')}
          />
        </View>
        <View style={styles.section}>
          <DrawerEntry lucide="server-cog" label={formatMessage(messages.networkLogs)} onPress={open('NetworkLogs')} />
          <DrawerEntry lucide="info" label={formatMessage(messages.about)} onPress={open('About')} />
        </View>
      </ScrollView>
      <DrawerEntry lucide="settings" label={formatMessage(messages.appSettings)} onPress={open('AppSettings')} />
      <DrawerEntry lucide="log-out" label={formatMessage(messages.logout)} onPress={signOut} />
      <View style={styles.separator} />
      <UserBlock onPress={open('Profile')} />
    </SafeAreaView>
  )
}

/**
 * The row at the foot of the drawer that leads to the profile. With neither name present the name
 * line is left out and the email stands alone beside the initials.
 */
function UserBlock({ onPress }: { onPress: () => void }) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  // There may be no user, for instance while signing out, so the fallbacks below turn that into
  // empty texts instead of a crash.
  const user = useAppSelector((root) => root.auth.user)
  const { firstName = '', lastName = '', email = '' } = user ?? {}
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.entry, pressed && styles.entryPressed]}
    >
      <View style={styles.avatar} aria-hidden>
        <StyledText variant="SEMIBOLD" type="base" color={colors.PRIMARY_FOREGROUND}>
          {getInitials(user ?? {})}
        </StyledText>
      </View>
      <View style={styles.entryText}>
        {!!(firstName || lastName) && (
          <StyledText variant="MEDIUM" type="sm" color={colors.SIDEBAR_FOREGROUND} numberOfLines={1}>
            {`${firstName} ${lastName}`}
          </StyledText>
        )}
        <StyledText variant="LIGHT" type="xs" color={colors.SIDEBAR_FOREGROUND} numberOfLines={1}>
          {email}
        </StyledText>
      </View>
      <Icon name="chevron-right" size={20} color={colors.MUTED_FOREGROUND} />
    </Pressable>
  )
}
