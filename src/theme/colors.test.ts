/*
 * Checks which colours a scheme and a brand colour give, and that asking again yields the
 * identical object.
 */
import { DARK_COLORS, getThemeColors, LIGHT_COLORS } from './colors'

test.each([
  ['light', 'light', undefined, LIGHT_COLORS],
  ['light when none is reported', null, undefined, LIGHT_COLORS],
  ['dark', 'dark', undefined, DARK_COLORS],
  ['without a brand colour when that is empty', 'dark', '', DARK_COLORS],
  ['with the brand colour as the primary one alone', 'dark', '#8800aa', { ...DARK_COLORS, PRIMARY: '#8800aa' }],
])('the colour set is %s', (_case, scheme, brandColor, colors) => {
  expect(getThemeColors(scheme, brandColor)).toEqual(colors)
  // `toBe` compares identity, so an equal copy made afresh at each call would fail here.
  expect(getThemeColors(scheme, brandColor)).toBe(getThemeColors(scheme, brandColor))
})
