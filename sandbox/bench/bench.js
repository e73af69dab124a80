import { offerAccounts, showAccount } from './accounts.js'
import { showNetwork, showRequests } from './backEnd.js'
import { showHardware } from './byHand.js'
import { openApp, showDevice } from './device.js'
import { byId, pause } from './page.js'
import { offerWalks, showProgress } from './walks.js'

const REFRESH_MS = 400

const load = async (name) => (await fetch(`/${name}.json`)).json()

function showView() {
  for (const { value, checked } of byId('views').querySelectorAll('input')) byId(value).hidden = !checked
}
byId('views').addEventListener('change', showView)
showView()

void openApp()
void showNetwork()
const offered = await load('start')
const { accounts } = offered
offerAccounts(accounts)
offerWalks(offered)

async function refresh() {
  showDevice()
  showHardware()
  const now = await load('now').catch(() => undefined)
  // The browser's own offline switch cuts this page off too.
  byId('stopped').hidden = !!now || !navigator.onLine
  if (!now) return
  const { lastUserId, changes } = now
  showProgress(changes, showAccount(accounts.find(({ userId }) => userId === lastUserId)))
  if (!byId('back-end').hidden) await showRequests()
}

while (true) {
  // The sandbox may be stopped and started again beneath an open page.
  if (!document.hidden) await refresh().catch(console.warn)
  await pause(REFRESH_MS)
}
