// What the services were asked, and how they behave.
import { openApp, wipeDevice } from './device.js'
import { ask, byId, make, show } from './page.js'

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
export async function showNetwork() {
  const planned = (await ask('replies')).find(({ path, times }) => path === '*' && times === 0) ?? {}
  const isInForce = ([, reply]) => Object.entries(reply).every(([name, value]) => planned[name] === value)
  byId('network').value = Object.entries(NETWORK).find(isInForce)?.[0] ?? ''
}

byId('clear').addEventListener('click', () => ask('requests', 'DELETE'))
byId('reset').addEventListener('click', async ({ target }) => {
  target.disabled = true
  try {
    // Another tab may hold the device; the app then says so.
    await wipeDevice().catch(console.warn)
    await ask('reset', 'POST')
    byId('network').value = ''
  } finally {
    target.disabled = false
    await openApp()
  }
})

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

export async function showRequests() {
  const requests = (await ask('requests?last=40')).reverse()
  if (!byId('requests').querySelector('details[open]') || !requests.length) {
    show(byId('requests'), requests, () => requests.map(requestRow))
  }
}
