/*
 * Stores uploaded pictures in call.pictures and sends them back by key. An item's photo is kept
 * under the item's id, so a new upload replaces the old one. Photos and signatures for the history
 * get a new key, and the history entry holds the path that leads to it.
 */
import { itemById } from '../lookUp'
import { itemRecord } from '../records'
import type { Upload } from '../request'
import { type Call, known, Reply, refuse, route } from '../router'
import { addHistory } from '../stock'
import { newId } from '../world'

const PICTURE = 'inventory/history/picture/'

function readUpload(body: Call['body']): Upload {
  const file: Upload | string | undefined = body?.file
  // A file field sent as plain text arrives as a string and is refused like a missing one.
  if (!file || typeof file === 'string') throw refuse('file is missing')
  return file
}

const showPicture = ({ pictures }: Call, key: string) => {
  const { type, content } = known(pictures.get(key), 'Picture')
  // With no-cache a browser must ask again before it shows a stored copy, which matters because a
  // replaced item photo keeps its address.
  return new Reply(200, content, { contentType: type, headers: { 'cache-control': 'private, no-cache' } })
}

/** Keeps an uploaded picture and notes it in the item's history. */
export function addHistoryPicture(call: Call, itemId: string, type: 'photo' | 'signature') {
  const key = newId('picture')
  // A missing file is refused here, before the history mentions a picture.
  call.pictures.set(key, readUpload(call.body))
  addHistory(call, itemId, type, type === 'photo' ? 'Photo added' : 'Signed', { photo: `/${PICTURE}${key}` })
}

export const pictureRoutes = [
  route('GET inventory/photo/{id}', (call) => showPicture(call, call.params.id)),
  route(`GET ${PICTURE}{key}`, (call) => showPicture(call, call.params.key)),
  // Open to everybody, so it shows nothing but signatures.
  route(
    'GET public/get-image',
    (call) => showPicture(call, /^signature-/.test(call.query.storageKey ?? '') ? call.query.storageKey! : ''),
    'open',
  ),

  route('POST inventory/photo/{id}', (call) => {
    const item = itemById(call.data, call.params.id)
    call.pictures.set(item._id, readUpload(call.body))
    item.photo = { url: `/inventory/photo/${item._id}` }
    return itemRecord(call.data, item)
  }),
  route('DELETE inventory/photo/{id}', ({ data, pictures, params }) => {
    const item = itemById(data, params.id)
    // Picture and reference go together, or the item would point to a picture that is gone.
    pictures.delete(item._id)
    delete item.photo
    return itemRecord(data, item)
  }),
  route('POST inventory/history/photo/{id}', (call) => {
    addHistoryPicture(call, itemById(call.data, call.params.id)._id, 'photo')
  }),
  route('POST inventory/history/signature/{id}', (call) => {
    addHistoryPicture(call, itemById(call.data, call.params.id)._id, 'signature')
  }),
]
