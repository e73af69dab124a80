import { prepareZXingModule } from 'barcode-detector'
import { useEffect } from 'react'
import wasm from 'zxing-wasm/reader/zxing_reader.wasm'
import { useEvent } from '@/utils/useEvent'
import { CameraPicture } from './CameraPicture'
import type { CodeCameraProps } from './types'

// Without this the scanner looks for its WebAssembly on a public server.
prepareZXingModule({ overrides: { locateFile: () => wasm } })

const active: ((text: string) => void)[] = []

/** Plays a code before the camera; answers whether a camera view runs. */
export function cameraScan(text: string) {
  active.at(-1)?.(text)
  return active.length > 0
}

export function CodeCamera(props: CodeCameraProps) {
  const report = useEvent(props.onCode)
  useEffect(() => {
    if (!props.isActive) return
    active.push(report)
    return () => {
      active.splice(active.indexOf(report), 1)
    }
  }, [props.isActive, report])
  return <CameraPicture {...props} />
}
