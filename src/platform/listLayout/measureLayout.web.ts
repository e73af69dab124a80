// Stands in for the module with which a `FlashList` measures itself in the browser (see metro.config.js). A hidden screen
// is taken out of the page's layout there, and everything in it is 0 high: the list would take all of its rows to be in
// view, and draw them. So it keeps the sizes it had, as on a device, where hidden screens stay laid out.
import * as actual from '@shopify/flash-list/dist/recyclerview/utils/measureLayout.web'

export * from '@shopify/flash-list/dist/recyclerview/utils/measureLayout.web'

type Size = ReturnType<typeof actual.measureParentSize>
type Layout = ReturnType<typeof actual.measureItemLayout>

const isHidden = (view: Element) => !view.getClientRects().length

function keepWhileHidden<Measured>(measure: (view: Element, list: Element) => Measured) {
  const latest = new WeakMap<Element, Measured>()
  return (view: Element, list: Element = view) => {
    const kept = isHidden(view) && latest.get(view)
    if (kept) return kept
    const measured = measure(view, list)
    latest.set(view, measured)
    return measured
  }
}

export const measureParentSize: (list: Element) => Size = keepWhileHidden(actual.measureParentSize)

/** Where the rows begin. */
export const measureFirstChildLayout: (view: Element, list: Element) => Layout = keepWhileHidden(
  actual.measureFirstChildLayout,
)

export const measureItemLayout = (row: Element, known?: Layout): Layout =>
  known && isHidden(row) ? { ...known } : actual.measureItemLayout(row, known)
