/*
 * Displays the scanned location name while useLocationRead looks it up, and needs no input as long
 * as that works. The hook starts by itself when the screen gets the focus and navigates on when it
 * succeeds. A failure text brings up both the error and the retry button, and the busy layer
 * covers the step while a try is running.
 */
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { IllustratedHeader } from '@/Components/IllustratedHeader/IllustratedHeader'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { Property } from '@/Components/Property/Property'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import type { ProcessRouteParams } from '@/constants'
import { commonMessages } from '@/i18n'
import type { OnLocationConfirm, ReturnParams } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { getStepTitle } from '@/scanning/stepTitle'
import { StyledError } from '../StyledError'
import { messages } from './messages'
import { useLocationRead } from './useLocationRead'

/**
 * ProcessRouteParams and ReturnParams add the process name, title and return screen, which steer
 * the way back.
 */
export interface LocationReadParams extends ProcessRouteParams, ReturnParams {
  locationName: string
  /**
   * When given, it gets the id and name before the screen is left, and the process name is then
   * not consulted.
   */
  onLocationConfirm: OnLocationConfirm
}

/** Shows the location that was scanned while the service is asked for it. */
export function LocationRead({ navigation, route }: ScreenProps<LocationReadParams>) {
  const { formatMessage } = useIntl()
  // With no params at all, the lookup runs with an empty name.
  const params = route.params ?? {}
  const { isBusy, failure, retry } = useLocationRead(navigation, params)
  return (
    <ScanStepParts.Container>
      <IllustratedHeader title={formatMessage(messages.title)} />
      <View>
        <ScanStepParts.Body>
          <Property type="text" label={formatMessage(messages.location)} value={params.locationName} index={0} />
          {!!failure && <StyledError>{failure}</StyledError>}
        </ScanStepParts.Body>
        <ScreenTitle
          buttons={failure ? [{ label: formatMessage(commonMessages.retry), color: 'blue', onPress: retry }] : []}
        >
          {getStepTitle(params.title, undefined, 3)}
        </ScreenTitle>
        {isBusy && <BusyLayer />}
      </View>
    </ScanStepParts.Container>
  )
}
