import type { PickPhoto } from './types'

/** Held here: a browser may drop an element that nothing refers to behind its open dialog, and then never answers. */
let input: HTMLInputElement

/** Opens the browser's file dialog; a phone opens its camera when `capture` is set. */
const askForFile = (capture: boolean) =>
  new Promise<File | null>((resolve) => {
    input = document.createElement('input')
    input.type = 'file'
    input.accept = 'image/*'
    if (capture) input.capture = 'environment'
    input.onchange = () => resolve(input.files?.[0] ?? null)
    input.oncancel = () => resolve(null)
    input.click()
  })

const pick =
  (capture: boolean): PickPhoto =>
  async ({ maxSide }) => {
    const file = await askForFile(capture)
    if (!file) return null
    const picture = await createImageBitmap(file)
    const scale = Math.min(1, maxSide / Math.max(picture.width, picture.height))
    const canvas = document.createElement('canvas')
    canvas.width = Math.round(picture.width * scale)
    canvas.height = Math.round(picture.height * scale)
    canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height)
    // A data URI, unlike an object address, still works after the page was loaded again.
    return {
      uri: canvas.toDataURL('image/jpeg', 0.8),
      type: 'image/jpeg',
      name: `${file.name.replace(/\.\w+$/, '') || 'image'}.jpg`,
    }
  }

export const takePhoto = pick(true)
export const choosePhoto = pick(false)
