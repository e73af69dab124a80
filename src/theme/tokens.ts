/**
 * Names the font families that `fontMap` loads, and fixes the steps for spacing and corners.
 */
export const FONTS = {
  REGULAR: 'Inter24pt-Regular',
  MEDIUM: 'Inter24pt-Medium',
  BOLD: 'Inter24pt-Bold',
  LIGHT: 'Inter24pt-Light',
  SEMIBOLD: 'Inter24pt-SemiBold',
} as const

/**
 * Each value is four times its key: 3 gives 12.
 */
export const SPACING = { 0: 0, 1: 4, 2: 8, 3: 12, 4: 16, 5: 20, 6: 24, 7: 28, 8: 32 } as const

export const RADIUS = {
  NONE: 0,
  SM: 4,
  MD: 6,
  FIELD: 11,
  BOX: 13,
  LG: 16,
  XL: 20,
  '2XL': 22,
  '3XL': 24,
} as const
