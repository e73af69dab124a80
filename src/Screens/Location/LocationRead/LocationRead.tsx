import { useIntl } from 'react-intl'
import { StyleSheet, Text, View } from 'react-native'
import { IllustratedHeader } from '@/Components/IllustratedHeader/IllustratedHeader'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { Property } from '@/Components/Property/Property'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import type { ProcessRouteParams } from '@/constants'
import type { OnLocationConfirm, ReturnParams } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { getStepTitle } from '@/scanning/stepTitle'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'
import { useLocationRead } from './useLocationRead'

export interface LocationReadParams extends ProcessRouteParams, ReturnParams {
  locationName: string
  onLocationConfirm: OnLocationConfirm
}

/** Shows the location that was scanned while the service is asked for it. */
export function LocationRead({ navigation, route }: ScreenProps<LocationReadParams>) {
  const { formatMessage } = useIntl()
  const params = route.params ?? {}
  const { isBusy, failure } = useLocationRead(navigation, params)
  return (
    <ScanStepParts.Container>
      <IllustratedHeader title={formatMessage(messages.title)} />
      <View>
        <ScanStepParts.Body>
          <Property type="text" label={formatMessage(messages.location)} value={params.locationName} index={0} />
          {!!failure && (
            <Text role="alert" style={styles.failure}>
              {failure}
            </Text>
          )}
        </ScanStepParts.Body>
        <ScreenTitle>{getStepTitle(params.title, undefined, 3)}</ScreenTitle>
        {isBusy && <BusyLayer />}
      </View>
    </ScanStepParts.Container>
  )
}

const styles = StyleSheet.create({
  failure: {
    marginTop: scale(12),
    fontFamily: NamedFonts.bold,
    fontSize: scale(16),
    textAlign: 'center',
    color: NamedColors.Red_1,
  },
})
