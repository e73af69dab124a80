import { useIntl } from 'react-intl'
import { Images } from '@/Components/Images/Images'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { ChoicePage } from '@/Screens/Pos/ChoicePage/ChoicePage'
import type { ProductEntryParams } from '@/Screens/Pos/params'
import { messages } from './messages'

/** The camera's code gave no item: read again, or type another. */
export function PosProductCheck({ navigation, route }: ScreenProps<ProductEntryParams>) {
  const { formatMessage } = useIntl()
  const typeCode = () => navigateTo('PosProductManualScan', { ...route.params, barCode: undefined })
  return (
    <ScanStepParts.Container>
      <ChoicePage
        picture={Images.CancelRed}
        heading={formatMessage(messages.title)}
        green={{ label: formatMessage(messages.scanAgain), onPress: navigation.goBack }}
        red={{ label: formatMessage(messages.typeCode), onPress: typeCode }}
      />
    </ScanStepParts.Container>
  )
}
