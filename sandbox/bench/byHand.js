// Scanner, reader and printers, played by hand.
import { app, hardware } from './device.js'
import { ask, byId, make, pause, show } from './page.js'

const NOBODY_LISTENS = {
  scan: 'The screen in front takes no scans.',
  cameraScan: 'The camera is off: open it in the app first.',
  readerScan: 'The reader scans nothing here: connect it, and open a process.',
}

/** Plays a code; answers why it was not taken, if so. */
export const deliver = (source, code) => (hardware()?.[source](code) ? undefined : NOBODY_LISTENS[source])

byId('scan').addEventListener('submit', (event) => {
  event.preventDefault()
  const { code, source } = event.target.elements
  if (code.value) byId('scan-note').textContent = deliver(source.value, code.value) ?? `Scanned ${code.value}`
  code.select()
})

const READERS = [
  { name: 'Pellumo R1', address: '00:1B:DC:0A:42:17', barcode: true },
  { name: 'Pellumo R2 long range', address: '00:1B:DC:0A:42:18', power: { min: 0, max: 300 } },
]
const PRINTERS = [
  { id: '192.168.1.40', name: 'Packing desk', kind: 'network' },
  { id: 'AC:3F:A4:11:22:33', name: 'Belt printer', kind: 'bluetooth' },
  { id: 'usb-1', name: 'Dock printer', kind: 'usb' },
]

/** Check boxes for things that are within reach or not. */
function offer(list, things, tell) {
  const boxes = things.map((thing, i) => make('input', { type: 'checkbox', checked: i === 0, value: thing.name }))
  list.append(...boxes.map((box, i) => make('label', {}, box, ` ${things[i].name}`)))
  const tellApp = () => tell(things.filter((_, i) => boxes[i].checked))
  list.addEventListener('change', tellApp)
  return tellApp
}
const tellReaders = offer(byId('readers'), READERS, (readers) => hardware()?.setReaders(readers))
const tellPrinters = offer(byId('printers'), PRINTERS, (printers) => hardware()?.setPrinters(printers))

const tellPermissions = () => {
  // An allowed camera is left to the browser, which asks by itself.
  for (const { value, checked } of byId('permissions').querySelectorAll('input')) {
    if (value !== 'camera' || !checked) hardware()?.permission(value, checked)
  }
}
byId('permissions').addEventListener('change', ({ target }) => hardware()?.permission(target.value, target.checked))

// Pressed once it stays down, so that tags can be read meanwhile.
const trigger = byId('trigger')
const isDown = () => trigger.getAttribute('aria-pressed') === 'true'
trigger.addEventListener('click', () => {
  trigger.setAttribute('aria-pressed', !isDown())
  hardware()?.trigger(isDown() ? 'down' : 'up')
  showReader()
})

/** Where the next burst goes on, for each kind of tags. */
const next = {}
const unknownTag = (i) => ({ data: `E2009A${i.toString(16).toUpperCase().padStart(18, '0')}`, tid: `E28000${i}` })

async function tagsOf(kind, count) {
  const start = next[kind] ?? 0
  next[kind] = start + count
  if (kind === 'unknown') return Array.from({ length: count }, (_, i) => unknownTag(start + i + 1))
  const { items, variants } = await ask('data')
  const textiles = new Set(items.filter(({ category }) => category === 'TEXTILES').map(({ _id }) => _id))
  const tagged = variants.filter(({ epc, inventoryId }) => epc && textiles.has(inventoryId) === (kind === 'textiles'))
  const length = Math.min(count, tagged.length)
  return Array.from({ length }, (_, i) => tagged[(start + i) % tagged.length]).map(({ epc, tid }) => ({
    data: epc,
    tid,
  }))
}

/** A reader reports about a hundred tags at a time. */
export async function readTags(tags) {
  for (let i = 0; i < tags.length; i += 100) {
    hardware()?.readTags(tags.slice(i, i + 100))
    await pause(50)
  }
}

byId('bursts').addEventListener('click', async ({ target }) => {
  if (target.value) await readTags(await tagsOf(byId('tags').value, Number(target.value)))
})

byId('distance').addEventListener('input', ({ target }) => {
  byId('distance-value').textContent = `${target.value} %`
  hardware()?.distance(Number(target.value))
})

function showReader() {
  const reader = hardware()?.reader()
  byId('reader-controls').disabled = !reader?.connected
  byId('distance').disabled = !reader?.locating
  if (!reader?.connected) trigger.setAttribute('aria-pressed', false)
  byId('reader-state').textContent = describe(reader)
}

export const NO_READER = 'No reader is connected. In the app: ☰ at the top right, RFID Devices.'

function describe(reader) {
  if (!reader) return 'The app has not started.'
  if (!reader.connected) return NO_READER
  const doing = reader.locating ? `locating ${reader.target}` : reader.reading ? 'reading' : 'idle'
  return `${reader.connected} is connected: ${doing}, power ${reader.power}`
}

/** What can be read on a label. */
const labelText = (zpl) => [...zpl.matchAll(/\^FD(.*?)\^FS/gs)].map(([, text]) => text).join('\n') || zpl

function printedRow({ printer, zpl }) {
  const name = PRINTERS.find(({ id }) => id === printer)?.name ?? printer
  return make('li', { title: name }, make('pre', {}, labelText(zpl)))
}

export function showHardware() {
  showReader()
  const printed = [...(hardware()?.printed() ?? [])].reverse()
  const nothing = make('li', { className: 'empty' }, 'Labels that the app prints on these appear here.')
  show(byId('printed'), printed, () => (printed.length ? printed.map(printedRow) : [nothing]))
}

app.addEventListener('load', () => {
  tellReaders()
  tellPrinters()
  tellPermissions()
})
