import { ActivityIndicator } from 'react-native'
import { NamedColors } from '@/theme'
import { AddingWrapper } from './ProcessScanParts'

/** Covers its parent, touches included, while a request runs. */
export const BusyLayer = () => (
  <AddingWrapper>
    <ActivityIndicator size="large" color={NamedColors.Blue_1} />
  </AddingWrapper>
)
