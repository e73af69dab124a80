import { StyleSheet, Text, View } from 'react-native'
import type { ScreenProps } from './routes'

/** The screen of a route that is still to come. `npm run check` lists the routes that use it. */
export const notBuiltYet =
  <Params extends object = Record<string, unknown>>(route: string) =>
  (_props: ScreenProps<Params>) => (
    <View style={styles.screen}>
      <Text>{route}: not built yet</Text>
    </View>
  )

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center', justifyContent: 'center' } })
