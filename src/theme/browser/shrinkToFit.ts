import type { ReactNode, Ref } from 'react'
import { Text, type TextProps } from 'react-native'

// The browser's Text knows no `adjustsFontSizeToFit`: such a text is measured before it is painted, and made smaller.

const SMALLEST_SCALE = 0.65
const STEP = 0.04

const style = document.createElement('style')
// A word that is too long is to shrink, not to break.
style.textContent = `[data-fit] { overflow-wrap: normal !important; min-width: 0; max-width: 100% }
[data-fit="shrunk"] { font-size: var(--fitted-size) !important }`
document.head.append(style)

const smallestScales = new WeakMap<Element, number>()
const waiting = new Set<HTMLElement>()

// Letters may reach a little beyond their line; only a further line counts.
const overflows = (text: HTMLElement) =>
  text.scrollWidth > text.clientWidth || text.scrollHeight > text.clientHeight + 4 || isWiderByAFraction(text)

/** Those sizes are whole numbers, and a word that lacks a tenth of a pixel is cut like any other. */
function isWiderByAFraction(text: HTMLElement) {
  const words = document.createRange()
  words.selectNodeContents(text)
  return words.getBoundingClientRect().width > text.getBoundingClientRect().width + 0.01
}

function shrink(text: HTMLElement) {
  const fullSize = Number.parseFloat(getComputedStyle(text).fontSize)
  const smallest = smallestScales.get(text) ?? SMALLEST_SCALE
  let scale = 1
  do {
    scale = Math.max(scale - STEP, smallest)
    text.style.setProperty('--fitted-size', `${fullSize * scale}px`)
    text.dataset.fit = 'shrunk'
  } while (scale > smallest && overflows(text))
}

/** All at once, so that the page is laid out once for all the texts that fit. */
function fitWaiting() {
  const texts = [...waiting]
  waiting.clear()
  for (const text of texts) if (text.dataset.fit !== 'full') text.dataset.fit = 'full'
  texts.filter(overflows).forEach(shrink)
}

function fitSoon(text: Element) {
  if (!waiting.size) requestAnimationFrame(fitWaiting)
  waiting.add(text as HTMLElement)
}

const sizes = new ResizeObserver((changes) => {
  for (const { target } of changes) fitSoon(target)
})
// A text that has shrunk keeps its size when there is more room around it.
window.addEventListener('resize', () => document.querySelectorAll('[data-fit="shrunk"]').forEach(fitSoon))

/** A new ref at each draw, so that a changed text is fitted again. */
function fittingRef(ownersRef: Ref<HTMLElement>, smallestScale = SMALLEST_SCALE) {
  let watched: HTMLElement | null = null
  return (text: HTMLElement | null) => {
    if (watched) sizes.unobserve(watched)
    watched = text
    if (text) {
      smallestScales.set(text, smallestScale)
      sizes.observe(text)
      fitSoon(text)
    }
    if (typeof ownersRef === 'function') ownersRef(text)
    else if (ownersRef) ownersRef.current = text
  }
}

const text = Text as unknown as { render: (props: TextProps, ref: Ref<HTMLElement>) => ReactNode }
const { render } = text
text.render = (props, ref) => render(props, props.adjustsFontSizeToFit ? fittingRef(ref, props.minimumFontScale) : ref)
