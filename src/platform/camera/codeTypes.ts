import type { BarcodeType } from 'expo-camera'

export const CODE_TYPES: BarcodeType[] = [
  'qr',
  'ean13',
  'ean8',
  'code128',
  'code39',
  'upc_a',
  'upc_e',
  'datamatrix',
  'itf14',
  'codabar',
]
