import decoder from 'zxing-wasm/reader/zxing_reader.wasm'
import { Images } from '@/Components/Images/Images'

const SETTLED_MS = 300

/** A picture that the page holds on to is drawn from memory, whatever has become of the browser's cache. */
const kept: HTMLImageElement[] = []

function keepPicture(src: string) {
  const picture = Object.assign(new Image(), { src })
  kept.push(picture)
  return new Promise((settled) => {
    picture.onload = picture.onerror = settled
  })
}

async function fetchAll() {
  await Promise.all(Object.values(Images).map((source) => keepPicture((source as { uri: string }).uri)))
  await (await fetch(decoder)).blob()
}

/**
 * Code and fonts come with the start. Pictures and the camera's decoder would be fetched when first needed, maybe
 * without a network by then: they follow as soon as the first screen has settled.
 */
export function keepForOffline() {
  setTimeout(() => fetchAll().catch((error) => console.log('[keepForOffline]', error)), SETTLED_MS)
}
