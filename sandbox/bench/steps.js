// The steps of a walk: words for what is done in the app, buttons for what the hardware does.
import { deliver, NO_READER, readTags } from './byHand.js'
import { goBackToMenu, hardware, setOnline } from './device.js'
import { make, pause } from './page.js'

/** Controls of the app that show only an icon, by their accessible names. */
const ICONS = { menu: '☰', next: '→', camera: 'the camera', 'enter, Customer Signature': 'Enter' }

const key = (name) => make('kbd', {}, ICONS[name] ?? name)

/** A screen that is just opening, or its camera, takes a moment to listen. */
async function deliverSoon(source, code) {
  for (let tries = 0; tries < 10; tries++) {
    if (!deliver(source, code)) return undefined
    await pause(100)
  }
  return deliver(source, code)
}

async function sweep(tags) {
  if (!hardware()?.reader().connected) return NO_READER
  hardware().trigger('down')
  await readTags(tags)
  hardware().trigger('up')
}

function wordsFor(step) {
  if (step.press) return ['Press ', ...step.press.flatMap((name, i) => (i ? [' › ', key(name)] : [key(name)]))]
  if (step.write) return [`Type “${step.write}” into `, key(step.into)]
  if (step.sign) return ['Draw a signature']
  if (step.addPhoto) return ['Add a photo, any picture from the gallery']
}

/** The button's label, and what it does; that answers why the app did not take it, if so. */
function playFor({ scan, camera, tags, online, toMenu }) {
  const code = (text) => make('b', {}, text)
  if (scan) return [['Scan ', code(scan)], () => deliverSoon('scan', scan)]
  if (camera) return [['Show ', code(camera)], () => deliverSoon('cameraScan', camera)]
  if (tags) return [[`Read ${tags.length} ${tags.length === 1 ? 'tag' : 'tags'}`], () => sweep(tags)]
  if (toMenu) return [['Back to the menu'], goBackToMenu]
  return [[online ? 'Go online' : 'Go offline'], () => setOnline(online)]
}

export function stepRow(step) {
  const row = make('li')
  const trouble = make('span', { className: 'trouble', role: 'status' })
  const note = step.note ? [' ', make('span', { className: 'note' }, step.note)] : []
  let action = wordsFor(step)
  if (!action) {
    const [label, play] = playFor(step)
    const button = make('button', { type: 'button' }, ...label)
    button.addEventListener('click', async () => {
      row.ariaBusy = true
      const refusal = await play()
      row.ariaBusy = false
      trouble.textContent = refusal ?? ''
      row.classList.toggle('done', !refusal)
    })
    action = [button]
  }
  const shows = step.shows ? [make('q', {}, step.shows)] : []
  row.append(make('p', {}, ...action, ...note, trouble), ...shows)
  return row
}
