// The steps of a walk: words for what is done in the app, buttons for what the hardware does.
import { deliver, NO_READER, readTags } from './byHand.js'
import { goBackToMenu, hardware, setOnline } from './device.js'
import { byId, make, soon } from './page.js'

/** Controls of the app that show only an icon, by their accessible names. */
const ICONS = { menu: '☰', next: 'the arrow', camera: 'the camera', 'enter, Customer Signature': '↵ at the signature' }

const key = (name) => make('kbd', {}, ICONS[name] ?? name)

/** A screen that is just opening, or its camera, takes a moment to listen. */
async function deliverSoon(source, code) {
  let refusal
  await soon(() => {
    refusal = deliver(source, code)
    return !refusal
  })
  return refusal
}

async function sweep(tags) {
  if (!hardware()?.reader().connected) return NO_READER
  hardware().trigger('down')
  await readTags(tags)
  hardware().trigger('up')
}

function wordsFor(step) {
  if (step.press) return ['Tap ', ...step.press.flatMap((name, i) => (i ? [' › ', key(name)] : [key(name)]))]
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

const isRead = ({ scan, camera, tags }) => !!(scan || camera || tags)

const list = byId('steps')
/** The bench learns only of its own buttons: up to the last of them that was pressed, all steps count as taken. */
let taken = 0

export const stepsTaken = () => taken

export const hasReadAll = (steps) => !steps.slice(taken).some(isRead)

export function tickSteps(count) {
  taken = count
  for (const [i, row] of [...list.children].entries()) row.classList.toggle('done', i < taken)
}

export function forgetTrouble() {
  for (const trouble of list.querySelectorAll('.trouble')) trouble.textContent = ''
}

/** The app takes any code for the one that it asks for: a bolt for the shelf, or the shelf for goods. */
function doubtAbout(steps, position) {
  const skipped = steps.findIndex((step, i) => i >= taken && i < position && isRead(step))
  if (skipped >= 0) return `Step ${skipped + 1} comes first.`
  if (position < taken && steps[position].isPlace) return 'This place has been scanned.'
}

function stepButton(steps, position, trouble, findObstacle) {
  const [label, play] = playFor(steps[position])
  const isCode = isRead(steps[position])
  const button = make('button', { type: 'button' }, ...label)
  button.addEventListener('click', async ({ detail: clicks }) => {
    if (button.ariaBusy) return
    const doubt = doubtAbout(steps, position)
    const warning = doubt && `${doubt} Press again to scan all the same.`
    const insists = trouble.textContent === warning && clicks < 2
    const objection = isCode ? (findObstacle() ?? (insists ? undefined : warning)) : undefined
    forgetTrouble()
    button.ariaBusy = true
    const refusal = objection ?? (await play())
    button.ariaBusy = null
    trouble.textContent = refusal ?? ''
    if (!refusal && (isCode || !doubt)) tickSteps(Math.max(taken, position + 1))
  })
  return button
}

/** `findObstacle` answers why no code of this walk belongs into the app now, if so. */
export function showSteps(steps, findObstacle) {
  const rows = steps.map((step, position) => {
    const trouble = make('span', { className: 'trouble', role: 'status' })
    const action = wordsFor(step) ?? [stepButton(steps, position, trouble, findObstacle)]
    const note = step.note ? [' ', make('span', { className: 'note' }, step.note)] : []
    const shows = step.shows ? [make('q', {}, step.shows)] : []
    return make('li', {}, make('p', {}, ...action, ...note, trouble), ...shows)
  })
  list.replaceChildren(...rows)
  taken = 0
}
