// The device in its frame: size, colours, its own keys and its connection.
import { byId, pause, soon } from './page.js'

export const app = byId('app')

/** The hardware as the app sees it; nothing until the app has started. */
export const hardware = () => app.contentWindow?.deviceBench

/** Screens beneath the one in front stay in the app's page. */
const findShown = (selector) =>
  [...(app.contentDocument?.querySelectorAll(selector) ?? [])].filter((element) => element.getClientRects().length > 0)

export const isAtMenu = () => findShown('[data-testid="home-menu"]').length > 0

/** The menu lies beneath every screen of a signed-in app. */
export const hasMenu = () => !!app.contentDocument?.querySelector('[data-testid="home-menu"]')

const TILE = '[data-testid="home-tiles"] [role="button"]'

/** Of the menu's tile that an element lies in. Its text begins with the character of its icon. */
export const tileLabel = (element) => element.closest(TILE)?.textContent.replace(/\p{Co}/gu, '')

export const findTile = (label) => findShown(TILE).find((tile) => tileLabel(tile) === label)

/** Presses the back button until the menu shows, or the app answers with a question. */
export async function goBackToMenu() {
  const dialogs = () => findShown('dialog, [aria-modal="true"]')
  for (let presses = 0; presses < 10 && !isAtMenu(); presses++) {
    const before = dialogs()
    hardware()?.back()
    await pause(200)
    if (dialogs().some((dialog) => !before.includes(dialog))) return
  }
}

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

export async function openApp() {
  const isBuilt = (await fetch('/app/')).ok
  byId('missing').hidden = isBuilt
  if (isBuilt) app.src = '/app/'
}

/** Closes the app and deletes all that it has saved: unsent work would else be booked into the fresh warehouse. */
export async function wipeDevice() {
  app.src = 'about:blank'
  sessionStorage.clear()
  // The app's database holds this lock and its files until a moment after the app has gone.
  await navigator.locks.request('database', { signal: AbortSignal.timeout(5000) }, async () => {
    const files = await navigator.storage.getDirectory()
    for (const name of await Array.fromAsync(files.keys())) {
      await soon(() =>
        files.removeEntry(name, { recursive: true }).then(
          () => true,
          () => false,
        ),
      )
    }
  })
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

export const isOnline = () => app.contentWindow.navigator.onLine

export function setOnline(isOn) {
  hardware()?.setOnline(isOn)
  showDevice()
}
byId('offline').addEventListener('click', () => setOnline(!isOnline()))

export function showDevice() {
  byId('offline').setAttribute('aria-pressed', !isOnline())
  const notification = hardware()?.notification()
  byId('notification').hidden = !notification
  byId('notification').textContent = notification ?? ''
}

app.addEventListener('load', () => byId('away').setAttribute('aria-pressed', false))
