// The list of walks, the one that is open, and what has been booked.
import { app, findTile, goBackToMenu, isAtMenu, isOnline, setOnline, tileLabel } from './device.js'
import { byId, make, show } from './page.js'
import { forgetTrouble, hasReadAll, showSteps, stepsTaken, tickSteps } from './steps.js'

/** Each walk's button in the list. */
const buttons = new Map()
let accounts = []
let places = []
let current
let changes = []
let signedIn
/** The tile by which the app last left its menu. */
let enteredTile
/** Whether the open walk had been booked when it was begun. */
let isRepeat = false

const titleOf = ({ title, tile }) => title ?? tile
const linkTo = (walk) => `#${titleOf(walk).toLowerCase().replaceAll(' ', '-')}`

function open(walk) {
  current = walk
  history.replaceState(null, '', linkTo(walk))
  for (const [other, button] of buttons) button.setAttribute('aria-current', other === walk)
  byId('walk-title').textContent = titleOf(walk)
  byId('walk-about').textContent = walk.about
  const steps = walk.steps.map((step) => ({ ...step, isPlace: places.includes(step.scan) }))
  showSteps(steps, findObstacle)
  showProgress(changes, signedIn)
}

/** Half of the tiles lie below the device's edge, and in a narrow window the list lies below the walk. */
function choose(walk) {
  open(walk)
  findTile(walk.tile)?.scrollIntoView({ block: 'nearest' })
  byId('walk').scrollIntoView({ block: 'nearest' })
}

export function offerWalks(offered) {
  accounts = offered.accounts
  places = offered.places
  for (const [heading, walks] of Object.entries(offered.walks)) {
    for (const walk of walks) {
      buttons.set(walk, make('button', { type: 'button', onclick: () => choose(walk) }, titleOf(walk)))
    }
    const line = make('div', { className: 'line' }, ...walks.map((walk) => buttons.get(walk)))
    byId('walk-list').append(make('h2', {}, heading), line)
  }
  const walks = [...buttons.keys()]
  open(walks.find((walk) => linkTo(walk) === location.hash) ?? walks[0])
}

/** A tile that is pressed in the app opens its walk here, or begins it anew. */
function followTile({ target }) {
  forgetTrouble()
  if (!isAtMenu()) return
  enteredTile = tileLabel(target)
  if (enteredTile === current.tile && !otherAccountFor(current)) {
    const tileStep = current.steps.findIndex(({ press }) => press?.[0] === enteredTile)
    tickSteps(Math.min(stepsTaken(), tileStep))
    return
  }
  const walks = [...buttons.keys()].filter(({ tile }) => tile === enteredTile)
  const walk = walks.find(({ company }) => company === signedIn?.company) ?? walks[0]
  if (walk) open(walk)
}
app.addEventListener('load', () => app.contentDocument?.addEventListener('click', followTile, true))

/** Whom the walk needs, when that is not who is signed in. A company's own walk replaces the tile's others. */
function otherAccountFor({ tile, company, needsWriteRights }) {
  if (company) return company === signedIn?.company ? undefined : accounts.find((one) => one.company === company)
  if (!signedIn) return undefined
  const isReplaced = [...buttons.keys()].some((other) => other.tile === tile && other.company === signedIn.company)
  return isReplaced || (needsWriteRights && !signedIn.canWrite) ? accounts[0] : undefined
}

const isInOtherProcess = () => !!signedIn && !isAtMenu() && !!enteredTile && enteredTile !== current.tile

function findObstacle() {
  if (!signedIn) return 'Sign in first.'
  if (isAtMenu()) return `Tap ${current.tile} in the app first.`
  if (isInOtherProcess()) return `The app is still in ${enteredTile}.`
}

const isBooked = (walk) => buttons.get(walk).classList.contains('booked')

/** What stands in the walk's way, with the name and the work of a button that clears it. */
function findHint() {
  const needed = otherAccountFor(current)
  if (needed) return [`This walk is ${needed.name}'s${signedIn ? ': tap ☰ › Logout in the app first.' : '.'}`]
  if (isInOtherProcess()) return [`The app is still in ${enteredTile}.`, 'Leave it', goBackToMenu]
  if (!isOnline() && !current.steps.some((step) => 'online' in step)) {
    return ['The device is offline.', 'Go online', () => setOnline(true)]
  }
  if (isRepeat) return ['Booked before. What it closed or used up returns with “Start afresh”.']
  return []
}

function showHint() {
  const [text, label, onclick] = findHint()
  byId('walk-hint').hidden = !text
  const button = label ? [make('button', { type: 'button', className: 'quiet', onclick }, label)] : []
  show(byId('walk-hint'), text, () => [text ?? '', ...button])
}

function changeRow({ subject, before, now, isAwaited }) {
  const value = isAwaited
    ? ['nothing booked yet']
    : [before === undefined ? '' : `${before} → `, make('b', {}, `${now ?? 'gone'}`)]
  return make(
    'li',
    { className: isAwaited ? '' : 'booked' },
    make('span', {}, subject),
    ' ',
    make('span', {}, ...value),
  )
}

export function showProgress(latestChanges, account) {
  changes = latestChanges
  if (account !== signedIn) {
    forgetTrouble()
    tickSteps(0)
  }
  signedIn = account
  const bySubject = new Map(changes.map((change) => [change.subject, change]))
  for (const [{ books }, button] of buttons) {
    const subjects = Object.keys(books)
    button.classList.toggle('booked', subjects.length > 0 && subjects.every((subject) => bySubject.has(subject)))
  }

  if (!stepsTaken()) isRepeat = isBooked(current)
  if (isAtMenu() && isBooked(current) && hasReadAll(current.steps)) tickSteps(current.steps.length)
  showHint()

  const own = Object.keys(current.books).map((subject) => bySubject.get(subject) ?? { subject, isAwaited: true })
  const nothing = make('li', { className: 'note' }, 'This process only looks things up, and books nothing.')
  show(byId('walk-changes'), own, () => (own.length ? own.map(changeRow) : [nothing]))
  const others = changes.filter(({ subject }) => !(subject in current.books))
  show(byId('other-changes'), others, () => others.map(changeRow))
}
