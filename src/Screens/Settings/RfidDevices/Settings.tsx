import { useIntl } from 'react-intl'
import { ScrollView } from 'react-native'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { useStyles } from '@/Components/useColors'
import { openDrawer } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { messages } from './messages'
import { createStyles } from './styles'
import { ZebraSettings } from './ZebraSettings'

export function Settings({ navigation }: ScreenProps) {
  const { formatMessage } = useIntl()
  const styles = useStyles(createStyles)
  return (
    <ScreenContainer>
      <AppHeader
        title={formatMessage(messages.title)}
        onBackPress={navigation.goBack}
        actions={[{ icon: 'menu', testID: 'settings-menu', onPress: openDrawer }]}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <ZebraSettings />
      </ScrollView>
    </ScreenContainer>
  )
}
