const byId = (id) => document.getElementById(id)
const app = byId('app')

/** The hardware as the app sees it; nothing until the app has started. */
const hardware = () => app.contentWindow?.deviceBench

const make = (tag, properties = {}, ...children) => {
  const element = Object.assign(document.createElement(tag), properties)
  element.append(...children)
  return element
}

async function ask(path, method = 'GET', body = undefined) {
  const headers = { 'content-type': 'application/json' }
  const reply = await fetch(`/sandbox/${path}`, { method, headers, body: body && JSON.stringify(body) })
  return reply.json()
}

// The device

const device = byId('device')
const room = byId('room')

function fitDevice() {
  const [width, height] = document.querySelector('[name=size]:checked').value.split('x').map(Number)
  const edge = 20
  const scale = Math.min(1, room.clientHeight / (height + edge), room.clientWidth / (width + edge))
  Object.assign(device.style, {
    width: `${width + edge}px`,
    height: `${height + edge}px`,
    transform: `translate(-50%, -50%) scale(${scale})`,
  })
}
byId('size').addEventListener('change', fitDevice)
new ResizeObserver(fitDevice).observe(room)

// A page in a frame takes its colour scheme from the frame.
const setScheme = (scheme) => {
  app.style.colorScheme = scheme
}
const isDark = matchMedia('(prefers-color-scheme: dark)').matches
document.querySelector(`[name=scheme][value=${isDark ? 'dark' : 'light'}]`).checked = true
setScheme(isDark ? 'dark' : 'light')
byId('scheme').addEventListener('change', ({ target }) => setScheme(target.value))

async function openApp() {
  const isBuilt = (await fetch('/app/')).ok
  byId('missing').hidden = isBuilt
  if (isBuilt) app.src = '/app/'
}
byId('retry').addEventListener('click', openApp)
byId('reload').addEventListener('click', openApp)

for (const button of document.querySelectorAll('[data-bench]')) {
  button.addEventListener('click', () => hardware()?.[button.dataset.bench]())
}

byId('away').addEventListener('click', ({ target }) => {
  const isAway = target.getAttribute('aria-pressed') !== 'true'
  target.setAttribute('aria-pressed', isAway)
  hardware()?.[isAway ? 'background' : 'foreground']()
})

// Codes

const NOBODY_LISTENS = {
  scan: 'This screen takes no scans: open Search, for example.',
  cameraScan: 'The camera is off: open it in a process first.',
  readerScan: 'No reader scans here: connect one, open a process.',
}

function scan(code) {
  const source = document.querySelector('[name=source]:checked').value
  byId('scan-note').textContent = hardware()?.[source](code) ? `Scanned ${code}` : NOBODY_LISTENS[source]
}

byId('scan').addEventListener('submit', (event) => {
  event.preventDefault()
  const { code } = event.target.elements
  if (code.value) scan(code.value)
  code.select()
})

/** A field of the app's sign-in screen, in whatever language that stands. */
const signInField = (purpose) => app.contentDocument?.querySelector(`input[autocomplete="${purpose}"]`)

/** Types as a person does. */
function type(field, text) {
  // The app's toolkit watches the field's own setter.
  Object.getOwnPropertyDescriptor(app.contentWindow.HTMLInputElement.prototype, 'value').set.call(field, text)
  field.dispatchEvent(new Event('input', { bubbles: true }))
}

function accountButton({ company, email, password, what }) {
  const title = `${company}, ${email}, ${password}`
  const button = make('button', { type: 'button', title }, what)
  button.addEventListener('click', () => {
    type(signInField('email'), email)
    type(signInField('current-password'), password)
    const last = signInField('organization')
    type(last, company)
    // The return key of the last field signs in, once the app has taken the texts in.
    setTimeout(() => last.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true })), 100)
  })
  return button
}

function codeRow({ code, what }) {
  const [name, note] = [make('b', {}, code), make('span', { className: 'note' }, what)]
  const button = make('button', { type: 'button', className: 'code' }, name, note)
  button.addEventListener('click', () => scan(code))
  return make('li', {}, button)
}

async function showStart() {
  const { accounts, codes } = await (await fetch('/start.json')).json()
  byId('codes').append(...codes.map(codeRow))
  byId('accounts').append(...accounts.map(accountButton))
}

// The reader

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

byId('bursts').addEventListener('click', async ({ target }) => {
  if (!target.value) return
  const tags = await tagsOf(byId('tags').value, Number(target.value))
  // A reader reports about a hundred tags at a time.
  for (let i = 0; i < tags.length; i += 100) {
    hardware()?.readTags(tags.slice(i, i + 100))
    await new Promise((resolve) => setTimeout(resolve, 50))
  }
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

function describe(reader) {
  if (!reader) return 'The app has not started.'
  if (!reader.connected) return 'Not connected. Connect it in the app: menu at the top right, RFID devices.'
  const doing = reader.locating ? `locating ${reader.target}` : reader.reading ? 'reading' : 'idle'
  return `${reader.connected} is connected: ${doing}, power ${reader.power}`
}

// The back end

const NETWORK = {
  slow: { delay: 3000 },
  broken: { status: 500, body: 'The service is out of order' },
  gone: { drop: true },
  deaf: { drop: 'reply' },
}
byId('network').addEventListener('change', async ({ target }) => {
  await ask('replies', 'DELETE')
  if (target.value) await ask('replies', 'POST', { path: '*', times: 0, ...NETWORK[target.value] })
})

/** The back end may still be as it was set before this page was loaded. */
async function showNetwork() {
  const planned = (await ask('replies')).find(({ path, times }) => path === '*' && times === 0) ?? {}
  const isInForce = ([, reply]) => Object.entries(reply).every(([name, value]) => planned[name] === value)
  byId('network').value = Object.entries(NETWORK).find(isInForce)?.[0] ?? ''
}

byId('clear').addEventListener('click', () => ask('requests', 'DELETE'))
byId('reset').addEventListener('click', async () => {
  await ask('reset', 'POST')
  byId('network').value = ''
  void openApp()
})

// What is shown is brought up to date every second, and only where it changed.

const shown = new Map()
function show(element, content, draw) {
  const text = JSON.stringify(content ?? null)
  if (shown.get(element) === text) return
  shown.set(element, text)
  element.replaceChildren(...draw())
}

function requestRow({ time, method, service, path, status, query, body }) {
  const isGood = status >= 200 && status < 400
  const line = make(
    'summary',
    {},
    make('span', {}, new Date(time).toLocaleTimeString('en-GB')),
    make('span', { className: isGood ? 'good' : 'bad' }, status || 'none'),
    make('span', {}, method),
    make('span', {}, service),
    make('span', {}, path),
  )
  return make('li', {}, make('details', {}, line, make('pre', {}, JSON.stringify({ query, body }, null, 2))))
}

/** What can be read on a label. */
const labelText = (zpl) => [...zpl.matchAll(/\^FD(.*?)\^FS/gs)].map(([, text]) => text).join('\n') || zpl

function printedRow({ printer, zpl }) {
  const name = PRINTERS.find(({ id }) => id === printer)?.name ?? printer
  return make('li', { title: name }, make('pre', {}, labelText(zpl)))
}

async function refresh() {
  if (document.hidden) return
  showReader()
  byId('accounts').disabled = !signInField('organization')
  const notification = hardware()?.notification()
  byId('notification').hidden = !notification
  byId('notification').textContent = notification ?? ''
  const printed = [...(hardware()?.printed() ?? [])].reverse()
  const nothing = make('li', { className: 'empty' }, 'Labels that the app prints appear here.')
  show(byId('printed'), printed, () => (printed.length ? printed.map(printedRow) : [nothing]))
  const requests = (await ask('requests?last=40')).reverse()
  if (!byId('requests').querySelector('details[open]') || !requests.length) {
    show(byId('requests'), requests, () => requests.map(requestRow))
  }
}

app.addEventListener('load', () => {
  tellReaders()
  tellPrinters()
  tellPermissions()
  byId('away').setAttribute('aria-pressed', false)
})

void showStart()
void showNetwork()
void openApp()
void refresh()
setInterval(() => refresh().catch(() => {}), 1000)
