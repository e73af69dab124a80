import { app } from './device.js'
import { byId, make } from './page.js'

/** A field of the app's sign-in screen, in whatever language that stands. */
const signInField = (purpose) => app.contentDocument?.querySelector(`input[autocomplete="${purpose}"]`)

/** Types as a person does. */
function type(field, text) {
  // The app's toolkit watches the field's own setter.
  Object.getOwnPropertyDescriptor(app.contentWindow.HTMLInputElement.prototype, 'value').set.call(field, text)
  field.dispatchEvent(new Event('input', { bubbles: true }))
}

function signIn({ company, email, password }) {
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
    button.addEventListener('click', () => signIn(account))
    const typed = make('small', {}, `${email} · ${password} · ${company}`)
    return make('li', {}, button, make('p', {}, what, typed))
  })
  byId('accounts').append(...rows)
}

/** The accounts are offered while the app asks for one. */
export function showAccount(lastSignedIn) {
  const isAsked = !!signInField('organization')
  const account = isAsked ? undefined : lastSignedIn
  byId('sign-in').hidden = !!account
  for (const button of byId('accounts').querySelectorAll('button')) button.disabled = !isAsked
  byId('signed-in').textContent = account ? `Signed in as ${account.name} of ${account.company}` : ''
  return account
}
