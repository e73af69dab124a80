import type { SvgProps } from 'react-native-svg'

export const CircleCheckIcon = (_props: SvgProps & { color?: string }) => null
export const FlagIcon = (_props: SvgProps & { color?: string; bordered?: boolean }) => null
export const OrderInProgressIcon = (_props: SvgProps & { color?: string }) => null
export const RFIDIcon = (_props: SvgProps & { color?: string; size?: number }) => null
