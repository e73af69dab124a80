// The list of walks, the one that is open, and what has been booked.
import { app, isAtMenu } from './device.js'
import { byId, make, show } from './page.js'
import { stepRow } from './steps.js'

/** Each walk's button in the list. */
const buttons = new Map()
let accounts = []
let current
let changes = []
let signedIn

function open(walk) {
  current = walk
  for (const [other, button] of buttons) button.setAttribute('aria-current', other === walk)
  byId('walk-title').textContent = walk.title ?? walk.tile
  byId('walk-about').textContent = walk.about
  byId('steps').replaceChildren(...walk.steps.map(stepRow))
  showProgress(changes, signedIn)
}

export function offerWalks(groups, accountsToUse) {
  accounts = accountsToUse
  for (const [heading, walks] of Object.entries(groups)) {
    for (const walk of walks) {
      buttons.set(walk, make('button', { type: 'button', onclick: () => open(walk) }, walk.title ?? walk.tile))
    }
    const line = make('div', { className: 'line' }, ...walks.map((walk) => buttons.get(walk)))
    byId('walk-list').append(make('h2', {}, heading), line)
  }
  open([...buttons.keys()][0])
  byId('reset').addEventListener('click', () => open(current))
}

/** A tile that is pressed in the app opens its walk here. */
function followTile({ target }) {
  // A tile's text begins with the character of its icon.
  const label = target.closest('[role="button"]')?.textContent.replace(/\p{Co}/gu, '')
  if (!isAtMenu() || !label || (label === current.tile && !otherAccountFor(current))) return
  const walks = [...buttons.keys()].filter(({ tile }) => tile === label)
  const walk = walks.find(({ company }) => company === signedIn?.company) ?? walks[0]
  if (walk) open(walk)
}
app.addEventListener('load', () => app.contentDocument.addEventListener('click', followTile, true))

/** Whom the walk needs, when that is not who is signed in. A company's own walk replaces the tile's others. */
function otherAccountFor({ tile, company, needsWriteRights }) {
  if (company) return company === signedIn?.company ? undefined : accounts.find((one) => one.company === company)
  if (!signedIn) return undefined
  const isReplaced = [...buttons.keys()].some((other) => other.tile === tile && other.company === signedIn.company)
  return isReplaced || (needsWriteRights && !signedIn.canWrite) ? accounts[0] : undefined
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
  signedIn = account
  const bySubject = new Map(changes.map((change) => [change.subject, change]))
  for (const [{ books }, button] of buttons) {
    const subjects = Object.keys(books)
    button.classList.toggle('booked', subjects.length > 0 && subjects.every((subject) => bySubject.has(subject)))
  }

  const isBegun = !!byId('steps').querySelector('.done')
  if (isBegun && isAtMenu() && buttons.get(current).classList.contains('booked')) {
    byId('steps').lastChild.classList.add('done')
  }

  const needed = otherAccountFor(current)
  byId('walk-account').hidden = !needed
  byId('walk-account').textContent =
    `This walk is ${needed?.name}'s${signedIn ? ': press ☰ › Logout in the app first.' : '.'}`

  const own = Object.keys(current.books).map((subject) => bySubject.get(subject) ?? { subject, isAwaited: true })
  const nothing = make('li', { className: 'note' }, 'This process only looks things up, and books nothing.')
  show(byId('walk-changes'), own, () => (own.length ? own.map(changeRow) : [nothing]))
  const others = changes.filter(({ subject }) => !(subject in current.books))
  show(byId('other-changes'), others, () => others.map(changeRow))
}
