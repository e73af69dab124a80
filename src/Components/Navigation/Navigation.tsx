/*
 * Draws the bar with the connection picture and logo on the left, the number of waiting offline
 * updates in the middle and the menu button on the right. Connectivity, count and replay state
 * come from the store, so the bar follows them as they change, whereas the server badge is read
 * once per mount. A press on the logo looks at the navigation state to decide between going Home,
 * asking for confirmation and doing nothing.
 */
import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator, Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Environments, getBaseURL } from '@/api/environments'
import { SyncDot } from '@/Components/BlinkingDot/SyncDot'
import { Images } from '@/Components/Images/Images'
import { RegularText } from '@/Components/RegularText/RegularText'
import { useActionName } from '@/Components/useActionName'
import { showProcessExitConfirmation } from '@/dialogs'
import { goHomeMessages } from '@/i18n'
import { navigateTo, openDrawer } from '@/navigation/navigate'
import { useAppSelector } from '@/store'
import { selectIsReplaying, selectOfflineItemCount } from '@/store/offlineMode'
import { NamedColors, NamedFonts, scale } from '@/theme'

/** Names the server unless it is the production one; nothing for that. */
function useEnvironmentBadge() {
  // Stays undefined until the server is known, and for good on production, so no badge is drawn in
  // either case.
  const [badge, setBadge] = useState<string>()
  useEffect(() => {
    const setEnv = async () => {
      const { env, url } = await getBaseURL()
      if (!env || env === Environments.PROD) return
      // A local or custom server could have any address, so its URL is shown; for the others the
      // name of the environment is enough.
      setBadge(env === Environments.LOCAL || env === Environments.CUSTOM ? url : env)
    }
    // A failed read is only logged: the bar works without the badge, and the rejection would
    // otherwise go unhandled.
    setEnv().catch(console.warn)
  }, [])
  return badge
}

/** The header bar of the main stack. */
export function Navigation() {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const navigation = useNavigation()
  // Used as padding inside the coloured bar, so the row starts below the status bar or notch while
  // the colour reaches up behind it.
  const { top } = useSafeAreaInsets()
  const isConnected = useAppSelector((state) => state.application.connectivity)
  // Compared with 0 in the markup rather than used as the condition itself: a bare 0 would be
  // rendered, and React Native does not accept text outside a Text.
  const count = useAppSelector(selectOfflineItemCount)
  const isReplaying = useAppSelector(selectIsReplaying)
  const badge = useEnvironmentBadge()

  const handleLogoPress = () => {
    // Without a state the list is empty, its first route is not 'Home', and the press simply
    // navigates there.
    const routes = navigation.getState()?.routes ?? []
    // The bottom of the stack decides, not the screen on top. With Home at the bottom and one
    // screen above it, the length is 2 and the user is asked; with Home alone it is 1 and nothing
    // happens.
    if (routes[0]?.name !== 'Home') return navigateTo('Home')
    if (routes.length > 1) showProcessExitConfirmation(formatMessage, navigation)
  }

  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <View style={styles.row}>
        {badge !== undefined && (
          <View pointerEvents="none" style={styles.badgeLayer}>
            <RegularText numberOfLines={1} style={styles.badge}>
              {badge}
            </RegularText>
          </View>
        )}
        <Pressable
          role="button"
          accessibilityLabel={`${nameAction('home')}, ${nameAction(isConnected ? 'online' : 'offline')}`}
          hitSlop={{ top: 12, bottom: 12 }}
          onPress={handleLogoPress}
          style={styles.logoArea}
        >
          <Image source={isConnected ? Images.ImageOnline : Images.ImageOffline} style={styles.connection} />
          <Image source={Images.Logo} resizeMode="contain" style={styles.logo} />
        </Pressable>
        <View style={styles.centre}>
          {count > 0 && (
            <Text numberOfLines={1} adjustsFontSizeToFit style={styles.pending}>
              {formatMessage(goHomeMessages.updatesPending, { count })}
            </Text>
          )}
          {isReplaying && <ActivityIndicator color={NamedColors.white} />}
        </View>
        <Pressable
          role="button"
          accessibilityLabel={nameAction('menu')}
          hitSlop={6}
          onPress={openDrawer}
          style={styles.menu}
        >
          <Image source={Images.Hamburger} style={styles.hamburger} />
          <SyncDot busyColor={NamedColors.warning} waitingColor={NamedColors.Red_1} />
        </Pressable>
      </View>
    </View>
  )
}

/**
 * `badgeLayer` spans the whole row to centre the badge on it, whatever the widths of the parts
 * beside it; it lies over the same area as the buttons, hence the `pointerEvents="none"` where it
 * is used. The badge's minimum height is one line of scale(14) plus its two vertical paddings of
 * 3, and its hidden overflow clips the text to the rounded corners.
 */
const styles = StyleSheet.create({
  bar: { backgroundColor: NamedColors.Nav },
  row: { minHeight: scale(40), flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  badgeLayer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  badge: {
    maxWidth: '60%',
    minWidth: 16,
    minHeight: scale(14) + 6,
    overflow: 'hidden',
    paddingVertical: 3,
    paddingHorizontal: 8,
    borderRadius: 8,
    fontSize: scale(14),
    lineHeight: scale(14),
    color: NamedColors.white,
    backgroundColor: NamedColors.Blue_1,
  },
  logoArea: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  connection: { width: scale(20), height: scale(20), marginLeft: scale(20) },
  logo: { width: scale(22), height: scale(18.8), marginLeft: 12 },
  centre: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 12,
  },
  pending: { flexShrink: 1, fontFamily: NamedFonts.regular, fontSize: scale(12), color: NamedColors.white },
  menu: { padding: scale(10), marginRight: scale(22) },
  hamburger: { width: scale(17), height: scale(17) },
})
