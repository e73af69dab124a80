import type { LoadPicture } from './types'

const RELEASE_DELAY_MS = 5000

const getSize = async (uri: string) => {
  const image = new window.Image()
  image.src = uri
  await image.decode()
  return { width: image.naturalWidth, height: image.naturalHeight }
}

/** An image element sends no headers: the picture is fetched with them and shown from memory. */
export const loadPicture: LoadPicture = async (uri, { headers, withSize, signal }) => {
  if (!headers) return { source: { uri }, ...(withSize && (await getSize(uri))), release: () => {} }
  const reply = await fetch(uri, { headers, signal })
  if (!reply.ok) throw new Error(`No picture: ${reply.status}`)
  const address = URL.createObjectURL(await reply.blob())
  // The page begins to load a picture some time after it is drawn, also when its screen has been left by then.
  const release = () => void setTimeout(() => URL.revokeObjectURL(address), RELEASE_DELAY_MS)
  try {
    return { source: { uri: address }, ...(withSize && (await getSize(address))), release }
  } catch (error) {
    release()
    throw error
  }
}
