import { useIntl } from 'react-intl'
import { IllustratedHeader } from '@/Components/IllustratedHeader/IllustratedHeader'
import { Property } from '@/Components/Property/Property'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import type { ScreenProps } from '@/navigation/routes'
import type { NewOrderParams } from '@/Screens/Pos/params'
import { getStepTitle } from '@/scanning/stepTitle'
import { messages } from './messages'
import { useNewOrder } from './useNewOrder'

interface ScanTeamConfirmParams extends NewOrderParams {
  /** The customer's code. */
  locationName: string
}

/** Shows the customer's code before the order is opened. */
export function ScanTeamConfirm({ navigation, route }: ScreenProps<ScanTeamConfirmParams>) {
  const { formatMessage } = useIntl()
  const { locationName: code = '', ...params } = route.params ?? {}
  const { isBusy, canEnter, enter } = useNewOrder(navigation, code, params)
  return (
    <ScanStepParts.Container>
      <IllustratedHeader title={formatMessage(messages.title)} />
      <ScanStepParts.Body>
        <Property index={0} type="text" label={formatMessage(messages.codeLabel)} value={code} />
      </ScanStepParts.Body>
      <ScreenTitle
        loading={isBusy}
        buttons={canEnter ? [{ label: formatMessage(messages.enter), color: 'blue', onPress: enter }] : []}
      >
        {getStepTitle(params.title, undefined, 3)}
      </ScreenTitle>
    </ScanStepParts.Container>
  )
}
