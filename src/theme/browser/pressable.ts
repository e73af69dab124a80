import { type ComponentProps, createElement, Fragment, type KeyboardEvent, type ReactNode, type Ref } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'

type Props = ComponentProps<typeof Pressable> & { onKeyDown?: (event: KeyboardEvent<HTMLElement>) => void }

const roleOf = ({ role, accessibilityRole }: Props): string => role ?? accessibilityRole ?? ''

/** The browser's Pressable knows no `hitSlop`: a layer behind its content, larger by that much, takes those touches. */
function withHitSlop({ hitSlop, ...props }: Props): Props {
  if (!hitSlop || props.disabled) return props
  // The margin is counted from the outer edge, the layer's place from within the border.
  const { borderWidth = 0 } = (typeof props.style !== 'function' && StyleSheet.flatten(props.style)) || {}
  const place = (side: 'top' | 'bottom' | 'left' | 'right') =>
    -(typeof hitSlop === 'number' ? hitSlop : (hitSlop[side] ?? 0)) - Number(borderWidth)
  const layer = createElement(View, {
    style: {
      position: 'absolute',
      zIndex: -1,
      top: place('top'),
      bottom: place('bottom'),
      left: place('left'),
      right: place('right'),
    },
  })
  const { children } = props
  const withLayer = (content: ReactNode) => createElement(Fragment, null, layer, content)
  return {
    ...props,
    children: typeof children === 'function' ? (state) => withLayer(children(state)) : withLayer(children),
  }
}

/** Nor does it read `accessibilityState`. On a page only tabs and options are "selected"; a button is "pressed". */
function withState({ accessibilityState, ...props }: Props): Props {
  if (!accessibilityState) return props
  const { busy, checked, expanded, selected } = accessibilityState
  const role = roleOf(props)
  return {
    'aria-busy': busy || undefined,
    'aria-checked': checked,
    'aria-expanded': expanded,
    ...(role === 'button' && selected && { 'aria-pressed': true }),
    ...((role === 'tab' || role === 'option') && { 'aria-selected': selected }),
    ...props,
  }
}

const ROLES_WITH_SPACE = new Set(['checkbox', 'combobox', 'menuitem', 'option', 'radio', 'switch', 'tab'])

function pressOnSpace(event: KeyboardEvent<HTMLElement>) {
  if (event.key !== ' ' || event.target !== event.currentTarget) return
  event.preventDefault() // the page would scroll
  if (!event.repeat) event.currentTarget.click()
}

/** And Space presses nothing but its buttons. */
const withSpace = (props: Props): Props =>
  ROLES_WITH_SPACE.has(roleOf(props)) ? { onKeyDown: pressOnSpace, ...props } : props

const pressable = (Pressable as unknown as { type: { render: (props: Props, ref: Ref<unknown>) => ReactNode } }).type
const { render } = pressable
pressable.render = (props, ref) => render(withSpace(withState(withHitSlop(props))), ref)
