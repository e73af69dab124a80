import { type ComponentProps, createElement, Fragment, type ReactNode, type Ref } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'

// A text entry stands inside a frame, so the browser's ring would be drawn across it. The caret shows the focus.
const style = document.createElement('style')
style.textContent = 'input, textarea { outline: none }'
document.head.append(style)

// The browser's Pressable knows no `hitSlop`: a layer behind its content, larger by that much, takes those touches.
type Props = ComponentProps<typeof Pressable>
const pressable = (Pressable as unknown as { type: { render: (props: Props, ref: Ref<unknown>) => ReactNode } }).type
const { render } = pressable
pressable.render = ({ hitSlop, ...props }, ref) => {
  if (!hitSlop || props.disabled) return render(props, ref)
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
  return render(
    {
      ...props,
      children: typeof children === 'function' ? (state) => withLayer(children(state)) : withLayer(children),
    },
    ref,
  )
}
