import { Dimensions } from 'react-native'

export const NamedColors = {
  black: '#000000',
  Gray_2: '#E8EAED',
  Grey_3: '#A5ADBA',
  Blue_1: '#2066FF',
  Blue_2: '#EDF3FF',
  Blue_3: '#041E4F',
  Green_1: '#23BA17',
  Green_2: '#E9F8E8',
  white: '#FFFFFF',
  Red_1: '#DE1818',
  Nav: '#12004A',
  Gray: '#707070',
  LightGray: '#E6E6E6',
  LightBlue: '#EBF2FF',
  Grey_4: '#656565',
  Orange: '#FF8720',
  Orange_2: '#FF87201A',
  Red: '#FF0000',
  Red_2: 'rgba(255, 0, 0, 0.1)',
  Red_3: 'rgb(244, 75, 75)',
  Yellow_1: 'rgba(255, 135, 32, 0.1)',
  Yellow_2: 'rgb(239, 221, 160)',
  Green_3: 'rgba(33, 150, 83, 0.1)',
  Green_4: 'rgb(58, 145, 62)',
  backdrop: 'rgba(0, 0, 0, 0.4)',
  critical: 'rgba(235, 87, 87, 1)',
  criticalLight: 'rgba(235, 87, 87, 0.2)',
  warning: 'rgb(242, 201, 76)',
  warningLight: 'rgba(242, 201, 76, 0.2)',
  body: '#323232',
} as const

export const NamedFonts = { regular: 'Helvetica', bold: 'Helvetica-Bold' } as const

// Designs are drawn for a 375 point wide phone. The shorter side counts, so that turning the device changes nothing.
// It is the window's: in a browser the screen is the monitor, however small the app's frame.
const { width, height } = Dimensions.get('window')
const factor = Math.min(Math.max(Math.min(width, height) / 375, 1), 1.25) || 1

/** The size on this device, in points, of a size in the design. */
export const scale = (size: number) => size * factor

export const StyledTheme = { colors: NamedColors, fonts: NamedFonts, scale } as const
