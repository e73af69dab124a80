/*
 * Frames the reader list in a drawer screen that scrolls; the connection logic and its state sit
 * below it, in ZebraSettings and its hook.
 */
import { ScrollView } from 'react-native'
import { useStyles } from '@/Components/useColors'
import { DrawerScreen } from '../DrawerScreen'
import { messages } from './messages'
import { createStyles } from './styles'
import { ZebraSettings } from './ZebraSettings'

export function Settings() {
  const styles = useStyles(createStyles)
  return (
    <DrawerScreen title={messages.title} menuTestID="settings-menu">
      <ScrollView contentContainerStyle={styles.content}>
        <ZebraSettings />
      </ScrollView>
    </DrawerScreen>
  )
}
