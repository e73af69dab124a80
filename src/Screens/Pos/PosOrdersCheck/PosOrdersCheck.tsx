import { useIntl } from 'react-intl'
import { Images } from '@/Components/Images/Images'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { ChoicePage } from '@/Screens/Pos/ChoicePage/ChoicePage'
import type { NewOrderParams } from '@/Screens/Pos/params'
import { messages } from './messages'

/** The first step of a new order: a sale or a return. */
export function PosOrdersCheck({ route }: ScreenProps<Omit<NewOrderParams, 'quantity'>>) {
  const { formatMessage } = useIntl()
  const { title, name } = route.params ?? {}
  const askForCustomer = (quantity: true | null) =>
    navigateTo('ScanTeam', { title: formatMessage(messages.title), quantity, name })
  return (
    <ScanStepParts.Container>
      <ChoicePage
        picture={Images.Hands}
        green={{ label: formatMessage(messages.sale), onPress: () => askForCustomer(null) }}
        red={{ label: formatMessage(messages.return), onPress: () => askForCustomer(true) }}
      />
      <ScreenTitle>{title}</ScreenTitle>
    </ScanStepParts.Container>
  )
}
