import { app, hasMenu, openApp, setOnline } from './device.js'
import { byId, make, soon } from './page.js'

/** A field of the app's sign-in screen, in whatever language that stands. */
const signInField = (purpose) => app.contentDocument?.querySelector(`input[autocomplete="${purpose}"]`)

/** Types as a person does. */
function type(field, text) {
  // The app's toolkit watches the field's own setter.
  Object.getOwnPropertyDescriptor(app.contentWindow.HTMLInputElement.prototype, 'value').set.call(field, text)
  field.dispatchEvent(new Event('input', { bubbles: true }))
}

const isAsking = () => !!signInField('organization')

async function signIn({ company, email, password }) {
  if (hasMenu()) {
    // A sandbox that was started again knows no session. The app learns that at its next request.
    setOnline(true)
    await openApp()
  }
  if (!(await soon(isAsking, 30_000))) return
  type(signInField('email'), email)
  type(signInField('current-password'), password)
  const last = signInField('organization')
  type(last, company)
  // The return key of the last field signs in, once the app has taken the texts in.
  setTimeout(() => last.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true })), 100)
}

export function offerAccounts(accounts) {
  const rows = accounts.map((account, i) => {
    const { name, what, email, password, company } = account
    const button = make('button', { type: 'button', className: i ? '' : 'main' }, `Sign in as ${name}`)
    button.addEventListener('click', async () => {
      byId('accounts').inert = true
      await signIn(account).finally(() => (byId('accounts').inert = false))
    })
    const typed = make('small', {}, `${email} · ${password} · ${company}`)
    return make('li', {}, button, make('p', {}, what, typed))
  })
  byId('accounts').append(...rows)
}

/** The accounts are offered while the app asks for one, or the sandbox knows of none. */
export function showAccount(lastSignedIn) {
  const account = isAsking() ? undefined : lastSignedIn
  byId('sign-in').hidden = !!account
  byId('signed-in').textContent = account ? `Signed in as ${account.name} of ${account.company}` : ''
  return account
}
