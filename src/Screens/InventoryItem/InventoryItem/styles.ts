/*
 * Holds the styles shared by the item screen's panels, rows and tool bar. Most sizes go through
 * `scale`, and `row` is spread into the styles that lay their content side by side.
 */
import { StyleSheet } from 'react-native'
import { NamedColors, NamedFonts, scale } from '@/theme'

const { Blue_1, Blue_3, Gray_2, Grey_4, LightBlue, white } = NamedColors
/**
 * `as const` keeps 'row' and 'center' as literal types; widened to string, they would not fit the
 * style types when spread below.
 */
const row = { flexDirection: 'row', alignItems: 'center' } as const

/**
 * Order matters: `form` sets its bottom padding after the general one, and `link` is applied after
 * `itemRow` to replace its white background.
 */
export const styles = StyleSheet.create({
  fill: { flex: 1 },
  row,
  toolBar: { ...row, paddingHorizontal: scale(8) },
  tool: { width: scale(40), height: scale(40), alignItems: 'center', justifyContent: 'center' },
  toolImage: { width: scale(21), height: scale(21) },
  list: { flex: 1, backgroundColor: Gray_2 },
  panel: { flex: 1, backgroundColor: LightBlue },
  form: { padding: scale(32), paddingBottom: scale(12) },
  section: { marginBottom: scale(20) },
  heading: { fontFamily: NamedFonts.bold, fontSize: scale(14), color: Blue_3 },
  tag: { fontSize: scale(12), color: Grey_4 },
  notice: { margin: scale(20), fontSize: scale(16), textAlign: 'center', color: Blue_3 },
  itemRow: {
    ...row,
    minHeight: 44,
    marginTop: scale(8),
    padding: scale(10),
    gap: scale(10),
    borderRadius: scale(8),
    backgroundColor: white,
  },
  link: { backgroundColor: '#f7f9ff', boxShadow: '0 1px 4px rgba(0, 0, 0, 0.16)' },
  variantsHeading: { flex: 1, fontSize: scale(18) },
  btn: { ...row, minHeight: 44, paddingHorizontal: scale(14), borderRadius: scale(8), backgroundColor: Blue_1 },
  btnText: { fontFamily: NamedFonts.bold, fontSize: scale(16), color: white },
  variant: { paddingHorizontal: scale(16), paddingBottom: scale(8) },
})
