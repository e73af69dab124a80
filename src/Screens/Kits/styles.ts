/*
 * Holds the styles for a list of kit rows, with their texts, counts and a quantity field. Two
 * entries build on one shared row layout, and most sizes pass through scale.
 */
import { StyleSheet } from 'react-native'
import { NamedColors, NamedFonts, scale } from '@/theme'

const { Blue_1, Gray, LightBlue, LightGray, Nav, Orange, Red_1, white } = NamedColors
const { bold, regular } = NamedFonts
/**
 * Without `as const` the values 'row' and 'center' would widen to string, and StyleSheet.create
 * would refuse them once spread.
 */
const row = { flexDirection: 'row', alignItems: 'center', gap: scale(8), paddingHorizontal: scale(14) } as const

/**
 * `row` is spread first, so a key that an entry sets itself wins. A minHeight of 44 is left
 * unscaled, so it is the same on every screen size.
 */
export const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: white },
  component: { ...row, paddingVertical: scale(10), borderTopWidth: 1, borderColor: LightGray },
  unit: {
    ...row,
    minHeight: 44,
    marginHorizontal: scale(14),
    marginBottom: scale(6),
    paddingVertical: scale(6),
    borderRadius: scale(4),
    backgroundColor: LightBlue,
  },
  texts: { flex: 1 },
  kitMark: { fontFamily: bold, fontSize: scale(12), color: Orange },
  tag: { fontFamily: regular, fontSize: scale(14), color: Blue_1 },
  name: { fontFamily: bold, fontSize: scale(16), color: Nav },
  count: { fontFamily: bold, fontSize: scale(18), color: Nav },
  field: { fontFamily: regular, fontSize: scale(14), color: Nav },
  expired: { color: Red_1 },
  done: { marginHorizontal: scale(12), minWidth: scale(64) },
  facts: { gap: scale(4), paddingHorizontal: scale(14) },
  available: { fontFamily: bold, fontSize: scale(14), color: Gray },
  quantity: {
    width: scale(80),
    minHeight: 44,
    paddingVertical: 0,
    borderWidth: 2,
    borderRadius: 4,
    borderColor: Blue_1,
    textAlign: 'center',
    fontFamily: bold,
    fontSize: scale(16),
    color: Blue_1,
  },
})
