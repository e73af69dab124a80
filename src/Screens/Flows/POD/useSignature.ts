import { useEffect, useRef, useState } from 'react'
import { getPodSignUrl } from '@/api/flows'
import type { SignatureCapture, SignaturePadHandle } from '@/Components/SignaturePad/SignaturePad'

/** The signature of a proof: drawn on the pad and then taken from it, or the stored one with this key. */
export function useSignature(storageKey?: string) {
  const pad = useRef<SignaturePadHandle>(null)
  const [uri, setUri] = useState('')
  const [isTaken, setIsTaken] = useState(false)

  useEffect(() => {
    if (storageKey) getPodSignUrl(storageKey).then(setUri, (error) => console.log('Error locating signature:', error))
  }, [storageKey])

  return {
    pad,
    /** empty until the pad has reported a drawing */
    uri,
    isTaken,
    take() {
      pad.current?.saveImage()
      setIsTaken(true)
    },
    hold: ({ encoded }: SignatureCapture) => setUri(`data:image/jpeg;base64,${encoded}`),
    /** Back to the pad; what is held stays until another drawing is taken. */
    reopen: () => setIsTaken(false),
    clear() {
      pad.current?.resetImage()
      setUri('')
      setIsTaken(false)
    },
  }
}
