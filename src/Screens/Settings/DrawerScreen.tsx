import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { openDrawer } from '@/navigation/navigate'

interface DrawerScreenProps {
  title: MessageDescriptor
  menuTestID: string
  children: ReactNode
}

/** The frame of a screen that the drawer opens: its title between the way back and the menu button. */
export function DrawerScreen({ title, menuTestID, children }: DrawerScreenProps) {
  const { formatMessage } = useIntl()
  const navigation = useNavigation()
  return (
    <ScreenContainer>
      <AppHeader
        title={formatMessage(title)}
        onBackPress={navigation.goBack}
        actions={[{ icon: 'menu', testID: menuTestID, onPress: openDrawer }]}
      />
      {children}
    </ScreenContainer>
  )
}
