/*
 * Shows the logo and company name, links to the terms and the privacy policy, and the app's
 * version. The logo and the environment come from the store, so the page updates when they change,
 * while the version and build number come from `deviceInfo` and the link addresses from
 * `AppConfig`. A tap on a link passes its address to `openPage`.
 */
import { useIntl } from 'react-intl'
import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { AppConfig } from '@/api/AppConfig'
import { Icon } from '@/Components/Icon/Icon'
import { Images } from '@/Components/Images/Images'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { openPage } from '@/navigation/openPage'
import { deviceInfo } from '@/platform/device'
import { useAppSelector } from '@/store'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import { DrawerScreen } from '../DrawerScreen'
import { messages } from './messages'

export function About() {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Undefined while no application data is loaded; the bundled logo stands in then, and also when
  // the value is an empty string.
  const corporateLogo = useAppSelector((state) => state.application.data?.corporateLogo)
  // Shown in capitals, 'test' as 'TEST'. When it is empty, the whole line is left out.
  const environment = useAppSelector((state) => state.application.apiEnv)
  const { appVersion, buildNumber } = deviceInfo
  // A plain function that returns an element, called during render and not used as a component. A
  // component defined here would be a new type on each render, and React would mount its rows
  // afresh. For the same reason it must not call hooks itself.
  const link = (label: string, testID: string, url: string) => (
    <Pressable
      accessibilityRole="link"
      testID={testID}
      onPress={() => openPage(url)}
      style={({ pressed }) => [styles.link, pressed && styles.pressed]}
    >
      <StyledText type="base" color={colors.CARD_FOREGROUND}>
        {label}
      </StyledText>
      <Icon name="chevron-right" size={20} color={colors.MUTED_FOREGROUND} />
    </Pressable>
  )
  return (
    <DrawerScreen title={messages.title} menuTestID="about-menu">
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.maker}>
          <Image
            source={corporateLogo ? { uri: corporateLogo } : Images.Logo}
            style={styles.logo}
            resizeMode="contain"
            accessibilityIgnoresInvertColors
          />
          <StyledText variant="MEDIUM" type="base" color={colors.FOREGROUND} textAlign="center">
            {formatMessage(messages.company)}
          </StyledText>
        </View>
        <View style={styles.card}>
          {link(formatMessage(messages.termsAndConditions), 'about-terms', AppConfig.TERMS_AND_CONDITIONS_URL)}
          <View style={styles.divider} />
          {link(formatMessage(messages.privacyPolicy), 'about-privacy', AppConfig.PRIVACY_POLICY_URL)}
        </View>
        <View>
          <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center">
            {`${formatMessage(messages.version)}: ${appVersion} (${buildNumber})`}
          </StyledText>
          {!!environment && (
            <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center">
              {`${formatMessage(messages.environment)}: ${environment.toUpperCase()}`}
            </StyledText>
          )}
        </View>
      </ScrollView>
    </DrawerScreen>
  )
}

/**
 * Needs the theme's colours, so it is a function that `useStyles` is given, not a finished sheet.
 * The background of `maker` appends the alpha byte 1A to the primary colour: 26 of 255, about 10%
 * opacity. This works only while `PRIMARY` is a six-digit hex colour, as '#336699' becomes
 * '#3366991A'; a named or `rgb()` colour would give an invalid value.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    content: { alignSelf: 'center', width: '100%', maxWidth: 640, padding: SPACING[4], gap: SPACING[6] },
    maker: {
      alignItems: 'center',
      gap: SPACING[3],
      padding: SPACING[6],
      borderRadius: RADIUS.BOX,
      backgroundColor: `${colors.PRIMARY}1A`,
    },
    logo: { width: 120, height: 120 },
    card: { borderWidth: 1, borderColor: colors.BORDER, borderRadius: RADIUS.BOX, backgroundColor: colors.CARD },
    link: {
      minHeight: 52,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: SPACING[4],
    },
    pressed: { opacity: 0.7 },
    divider: { height: 1, backgroundColor: colors.BORDER },
  })
