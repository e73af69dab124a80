import { ActivityIndicator } from 'react-native'
import { NamedColors } from '@/theme'

/** Stands in the middle of a list of lines until its first rows come. */
export const ListSpinner = () => <ActivityIndicator size="large" color={NamedColors.Blue_1} />
