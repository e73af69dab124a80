import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { type GestureResponderEvent, StyleSheet, View } from 'react-native'
import Svg, { Path, Rect } from 'react-native-svg'
import { deleteFile, saveAsJpeg } from '../photoPicker/saveAsJpeg'
import type { SignatureCanvasProps } from './types'

const asJpeg = async (png: string) => {
  const { uri, base64 } = await saveAsJpeg(`data:image/png;base64,${png}`, { compress: 0.9, base64: true })
  deleteFile(uri) // only the text is wanted
  return `data:image/jpeg;base64,${base64}`
}

export function SignatureCanvas({ ref, onOK, onFail, onBegin, style, accessibilityLabel }: SignatureCanvasProps) {
  const svg = useRef<Svg>(null)
  const corner = useRef({ x: 0, y: 0 })
  const [path, setPath] = useState('')
  // Packing the picture takes a moment. When the pad was cleared or left meanwhile, nobody signs with it any more; and
  // a button pressed twice by then has one answer.
  const latest = useRef(0)
  useEffect(() => () => void latest.current++, [])

  useImperativeHandle(ref, () => ({
    readSignature: () => {
      if (!path) return
      const reading = ++latest.current
      svg.current?.toDataURL((png) => {
        asJpeg(png)
          .then((drawing) => latest.current === reading && onOK(drawing))
          .catch((error) => {
            console.error('[SignatureCanvas]', error)
            onFail?.()
          })
      })
    },
    clearSignature: () => {
      latest.current++
      setPath('')
    },
  }))

  const add = (command: 'M' | 'L', { nativeEvent: { pageX, pageY, locationX, locationY } }: GestureResponderEvent) => {
    // Android measures a move's location in whatever view lies under the finger: only the first is surely the pad's.
    if (command === 'M') corner.current = { x: pageX - locationX, y: pageY - locationY }
    const point = `${(pageX - corner.current.x).toFixed(1)} ${(pageY - corner.current.y).toFixed(1)}`
    // A stroke starts with a line to itself, so that a dot shows too.
    setPath((before) => `${before}${command}${point}${command === 'M' ? `L${point}` : ''}`)
  }

  return (
    <View
      style={[styles.canvas, style]}
      accessible
      accessibilityLabel={accessibilityLabel}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={(event) => {
        add('M', event)
        onBegin?.()
        return true // keeps a scroll view around the pad from taking over a stroke that goes up or down
      }}
      onResponderMove={(event) => add('L', event)}
    >
      <Svg ref={svg} width="100%" height="100%" pointerEvents="none">
        <Rect width="100%" height="100%" fill="white" />
        <Path d={path} stroke="black" strokeWidth={2.5} strokeLinecap="round" strokeLinejoin="round" fill="none" />
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({ canvas: { flex: 1, backgroundColor: 'white' } })
