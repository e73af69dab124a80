/*
 * Lays out the header row: the back chevron and status signs on the left, the title or else the
 * logo in the middle, and the action buttons on the right. The caller's props decide which parts
 * appear, while connectivity, the connected reader and the corporate logo come from the store. The
 * signs and the logo are components of their own, so each reads the store only while it is shown.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native'
import { AppIconButton } from '@/Components/AppIconButton/AppIconButton'
import { SyncDot } from '@/Components/BlinkingDot/SyncDot'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { Icon } from '@/Components/Icon/Icon'
import { Images } from '@/Components/Images/Images'
import { StyledText } from '@/Components/StyledText/StyledText'
import { TitleLine } from '@/Components/TitleLine/TitleLine'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { RFIDIcon } from '@/Components/VectorIcons/VectorIcons'
import { navigateTo } from '@/navigation/navigate'
import { useAppSelector } from '@/store'
import { SPACING, type ThemeColors } from '@/theme'

/**
 * One button at the right end of the header. The whole object is spread over AppIconButton after
 * the header's own iconSize and shadow. The icon also serves as the React key, so two actions of
 * one header need different icons.
 */
export interface HeaderAction {
  /** glyph name of the line-icon font; "menu" carries the dot of the background sync */
  icon: string
  onPress?: () => void
  testID?: string
  iconColor?: string
  disabled?: boolean
  active?: boolean
  /** what the button does, for a screen reader; the icon's name when absent */
  accessibilityLabel?: string
}

interface AppHeaderProps {
  /** shows the back chevron */
  onBackPress?: () => void
  /**
   * When absent or empty, the logo takes its place and the subtitle is not shown either.
   */
  title?: string
  /**
   * With a subtitle the title may run over 3 lines instead of 1.
   */
  subtitle?: string
  actions?: HeaderAction[]
  showNetworkStatus?: boolean
  showRfidStatus?: boolean
}

/** The header row of token-themed screens. */
export function AppHeader({
  onBackPress,
  title,
  subtitle,
  actions = [],
  showNetworkStatus = false,
  showRfidStatus = false,
}: AppHeaderProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  const nameAction = useActionName()
  // The title or logo has flex 1 and takes the width that the two groups leave over. A long title
  // therefore gets narrower as actions are added, rather than pushing them off the row.
  return (
    <View style={styles.header}>
      <View style={styles.group}>
        {onBackPress && (
          <GlyphButton
            icon="chevron-left"
            color={colors.FOREGROUND}
            label={nameAction('back')}
            onPress={onBackPress}
            style={styles.back}
          />
        )}
        {showNetworkStatus && <NetworkStatus />}
        {showRfidStatus && <RfidStatus />}
      </View>
      {title ? (
        <View style={styles.titles}>
          <TitleLine
            as={StyledText}
            role="heading"
            variant="SEMIBOLD"
            type="xl"
            color={colors.FOREGROUND}
            numberOfLines={subtitle ? 3 : 1}
          >
            {title}
          </TitleLine>
          {!!subtitle && (
            <TitleLine
              as={StyledText}
              size={12}
              lineHeight={16}
              color={colors.MUTED_FOREGROUND}
              adjustsFontSizeToFit={false}
            >
              {subtitle}
            </TitleLine>
          )}
        </View>
      ) : (
        <HeaderLogo />
      )}
      <View style={[styles.group, styles.actions]}>
        {actions.map((action) => (
          <View key={action.icon}>
            <AppIconButton iconSize={16} shadow {...action} />
            {action.icon === 'menu' && <SyncDot busyColor="#D97706" waitingColor={colors.DESTRUCTIVE} />}
          </View>
        ))}
      </View>
    </View>
  )
}

/**
 * Shows the connectivity of the store as a cloud. The view is made accessible with a label because
 * the icon's shape and colour tell a screen reader nothing, and touches pass through it, since it
 * has no action.
 */
function NetworkStatus() {
  const colors = useColors()
  const nameAction = useActionName()
  // Anything falsy counts as offline, so the crossed cloud also shows if the state holds no value.
  const isConnected = useAppSelector((state) => state.application.connectivity)
  return (
    <View
      role="img"
      accessible
      accessibilityLabel={nameAction(isConnected ? 'online' : 'offline')}
      style={logoStyles.untouchable}
    >
      <Icon name={isConnected ? 'cloud' : 'cloud-off'} color={isConnected ? colors.SUCCESS : colors.DESTRUCTIVE} />
    </View>
  )
}

/**
 * Shows the reader's icon with a dot for its connection. A press leads to the settings in both
 * states, whether a reader is connected or not.
 */
function RfidStatus() {
  const colors = useColors()
  const styles = useStyles(createStyles)
  const nameAction = useActionName()
  // Gives a boolean and not the device, so a change within a device that stays connected yields
  // the same result.
  const isConnected = useAppSelector((state) => !!state.rfid.connectedDevice)
  return (
    <Pressable
      role="button"
      accessibilityLabel={nameAction(isConnected ? 'readerConnected' : 'readerMissing')}
      hitSlop={10}
      onPress={() => navigateTo('Settings')}
    >
      <RFIDIcon color={colors.FOREGROUND} />
      <View style={[styles.readerDot, { backgroundColor: isConnected ? colors.SUCCESS : colors.DESTRUCTIVE }]} />
    </Pressable>
  )
}

/**
 * Shows the corporate logo, or the bundled picture while the application data is absent or names
 * no logo; an empty string falls back to the picture too.
 */
function HeaderLogo() {
  const corporateLogo = useAppSelector((state) => state.application.data?.corporateLogo)
  return (
    <View style={logoStyles.frame}>
      <Image
        source={corporateLogo ? { uri: corporateLogo } : Images.Logo}
        resizeMode="contain"
        accessibilityIgnoresInvertColors
        style={logoStyles.logo}
      />
    </View>
  )
}

/**
 * These need no theme colours and so are created once. maxWidth lets the 136 wide logo give way in
 * a narrow header, and "contain" then keeps its proportions. The logo's frame lets touches
 * through, so it does not block the widened touch areas of the buttons beside it.
 */
const logoStyles = StyleSheet.create({
  frame: { flex: 1, alignItems: 'center', paddingHorizontal: SPACING[2], pointerEvents: 'none' },
  untouchable: { pointerEvents: 'none' },
  logo: { width: 136, height: 56, maxWidth: '100%' },
})

/**
 * The negative margin of the back button takes 10 off its space on each side, so its box does not
 * push its neighbours away. The reader's dot lies over a corner of the icon, and its border in the
 * background colour sets it apart from the lines beneath. Its radius of 5 is more than half of 9,
 * which makes it a full circle.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 64,
      paddingHorizontal: SPACING[4],
      backgroundColor: colors.BACKGROUND,
    },
    group: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    back: { margin: -10 },
    actions: { justifyContent: 'flex-end' },
    // The buttons beside it reach into its space.
    titles: { flex: 1, marginHorizontal: 6, paddingVertical: SPACING[2], pointerEvents: 'none' },
    readerDot: {
      position: 'absolute',
      right: -1,
      bottom: -1,
      width: 9,
      height: 9,
      borderRadius: 5,
      borderWidth: 1,
      borderColor: colors.BACKGROUND,
    },
  })
