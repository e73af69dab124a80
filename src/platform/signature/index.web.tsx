/*
 * Lets the user sign on a browser canvas and gives the drawing out as a JPEG. Pointer events add
 * points to `strokes`, and every change paints the whole picture again from that list. The strokes
 * live in a ref, so drawing causes no React render. Reading the signature leaves them in place;
 * only clearing empties them.
 */
import { type PointerEvent, useEffect, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { SignatureCanvasProps } from './types'

type Point = { x: number; y: number }

function draw(canvas: HTMLCanvasElement, strokes: Point[][]) {
  const scale = window.devicePixelRatio
  // Setting the size wipes the canvas and resets its scale, so the scaling below does not add up
  // over redraws. At a pixel ratio of 2, a pad 300 wide gets 600 pixels, while points stay in CSS
  // pixels.
  canvas.width = canvas.clientWidth * scale
  canvas.height = canvas.clientHeight * scale
  const pen = canvas.getContext('2d')!
  pen.scale(scale, scale)
  pen.fillStyle = 'white' // a JPEG has no transparency
  pen.fillRect(0, 0, canvas.clientWidth, canvas.clientHeight)
  pen.lineWidth = 2.5
  pen.lineCap = 'round'
  pen.lineJoin = 'round'
  for (const stroke of strokes) {
    pen.beginPath()
    pen.moveTo(stroke[0]!.x - 0.1, stroke[0]!.y) // a line without length would leave no dot
    for (const { x, y } of stroke) pen.lineTo(x, y)
    pen.stroke()
  }
}

export function SignatureCanvas({ ref, onOK, onBegin, style, accessibilityLabel }: SignatureCanvasProps) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const strokes = useRef<Point[][]>([])
  const redraw = () => {
    if (canvas.current) draw(canvas.current, strokes.current)
  }

  useImperativeHandle(ref, () => ({
    readSignature: () => {
      if (!strokes.current.length) return
      const drawn = canvas.current?.toDataURL('image/jpeg', 0.9)
      // Waits until the caller's code has run, so `onOK` is not called from within
      // `readSignature`.
      if (drawn) queueMicrotask(() => onOK(drawn))
    },
    clearSignature: () => {
      strokes.current = []
      redraw()
    },
  }))

  useEffect(() => {
    // A resized pad needs its strokes painted again. The observer also reports once when it
    // starts, which paints the white ground before the first stroke.
    const observer = new ResizeObserver(() => canvas.current && draw(canvas.current, strokes.current))
    observer.observe(canvas.current!)
    return () => observer.disconnect()
  }, [])

  const extend = ({ nativeEvent: { offsetX: x, offsetY: y } }: PointerEvent) => {
    strokes.current.at(-1)?.push({ x, y })
    redraw()
  }

  return (
    <View style={[styles.canvas, style]}>
      <canvas
        ref={canvas}
        role="img"
        aria-label={accessibilityLabel}
        style={{ width: '100%', height: '100%', touchAction: 'none', display: 'block' }}
        onPointerDown={(event) => {
          // Keeps the moves coming to the canvas when the pointer leaves it during a stroke.
          event.currentTarget.setPointerCapture(event.pointerId)
          // The new stroke gets its first point straight away, before the redraw, because `draw`
          // relies on every stroke having one.
          strokes.current.push([])
          extend(event)
          onBegin?.()
        }}
        onPointerMove={(event) => {
          // Skips a mouse that merely hovers, which would otherwise lengthen the last stroke.
          if (event.buttons) extend(event)
        }}
      />
    </View>
  )
}

const styles = StyleSheet.create({ canvas: { flex: 1, backgroundColor: 'white' } })
