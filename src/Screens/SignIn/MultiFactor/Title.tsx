/*
 * Shows the heading of the screen and keeps the switch of the back-end environment behind it. The
 * state comes from useEnvironmentSwitch: a tap on the heading goes to the hook, isOpen brings up
 * one button for each offered environment, and isUrlVisible adds a field for an address. That
 * address is handed over with the return key, as the field has no button.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Button } from '@/Components/Button/Button'
import { TextInput } from '@/Components/TextInput/TextInput'
import { OFFERED_ENVIRONMENTS, useEnvironmentSwitch } from '@/Screens/SignIn/EnvironmentSwitch/useEnvironmentSwitch'
import { NamedColors, NamedFonts, scale } from '@/theme'

/** The screen's title; ten quick taps on it open the choice of the back-end environment. */
export function Title({ children }: { children: ReactNode }) {
  // Outside production a badge names the environment: "test" alone, or "test: " and the address
  // when shownUrl is set.
  const { environment, shownUrl, isProduction, isOpen, isUrlVisible, typedUrl, setTypedUrl, tap, choose, submitUrl } =
    useEnvironmentSwitch()
  return (
    <View>
      <Pressable accessible={false} onPress={tap}>
        {!isProduction && <Text style={styles.badge}>{shownUrl ? `${environment}: ${shownUrl}` : environment}</Text>}
        <Text style={styles.title} role="heading">
          {children}
        </Text>
      </Pressable>
      {isOpen && (
        <View style={styles.environments}>
          {OFFERED_ENVIRONMENTS.map((id) => (
            <View key={id} style={styles.row}>
              <Button onPress={() => choose(id)}>{id.toUpperCase()}</Button>
            </View>
          ))}
          {isUrlVisible && (
            <TextInput
              autoFocus
              placeholder="URL"
              placeholderText="https://inventory.example.com"
              value={typedUrl}
              onChange={setTypedUrl}
              onSubmitEditing={submitUrl}
            />
          )}
        </View>
      )}
    </View>
  )
}

/**
 * The badge is a Text with a background of its own, and iOS rounds the corners of such a
 * background only with overflow hidden.
 */
const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    marginBottom: scale(8),
    paddingHorizontal: scale(8),
    paddingVertical: scale(3),
    borderRadius: scale(8),
    overflow: 'hidden',
    fontFamily: NamedFonts.regular,
    fontSize: scale(14),
    color: NamedColors.white,
    backgroundColor: NamedColors.Blue_1,
  },
  title: { fontFamily: NamedFonts.bold, fontSize: scale(26), color: NamedColors.Blue_3 },
  environments: { gap: scale(8), marginTop: scale(16) },
  row: { flexDirection: 'row' },
})
