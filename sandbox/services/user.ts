/*
 * Signs users in, in one or two steps, and lets them change their profile and password. Passwords
 * are kept in accounts and e-mail addresses in data.users, joined by userId. A successful sign-in
 * puts a random token into sessions and hands it back as a cookie.
 */
import { randomUUID } from 'node:crypto'
import type { User } from '../../src/constants/records'
import { findById } from '../lookUp'
import { type Call, known, need, Reply, refuse, route } from '../router'
import { applicationOf } from './configuration'

/**
 * Compared strictly, so the code must arrive as a string, not as a number.
 */
const SMS_CODE = '123456'

/**
 * Ignores case and outer spaces, so " Desk " equals "desk"; passwords are compared exactly
 * instead.
 */
const isSame = (a: unknown, b: unknown) => String(a).trim().toLowerCase() === String(b).trim().toLowerCase()

function findAccount({ accounts, data, body }: Call) {
  return accounts.find(({ userId, company, password }) => {
    // Read from the user at each attempt, so a changed address counts from the next sign-in.
    const email = findById(data.users, userId)?.email
    return isSame(company, body?.tenant) && isSame(email, body?.email) && password === body?.password
  })
}

function signedIn({ sessions, data }: Call, userId: string) {
  const token = randomUUID()
  sessions.set(token, userId)
  const user = findById(data.users, userId)
  const body = { success: true, tenantName: user && applicationOf(data, user).tenantId }
  return new Reply(200, body, { cookies: { token, environment: 'sandbox' } })
}

export const userRoutes = [
  route(
    'POST auth/login-factor1',
    (call) => {
      const account = findAccount(call)
      if (!account) return { success: false }
      // The app is signed in after this step; others only learn that the password fits and get
      // their session from login-factor2, which checks the account again.
      return call.body.appLogin ? signedIn(call, account.userId) : { success: true }
    },
    'open',
  ),
  route(
    'POST auth/login-factor2',
    (call) => {
      const account = findAccount(call)
      return account && call.body.code === SMS_CODE ? signedIn(call, account.userId) : null
    },
    'open',
  ),
  route('GET user/me', ({ user }) => user),
  route('POST user/me', ({ data, user, body }) => {
    need(body, 'email')
    // Other fields keep their values, but a request without mobile empties it.
    const changed: User = { ...user, email: body.email, mobile: body.mobile ?? '' }
    // The list is replaced with a changed copy; the user object of this call keeps its old values.
    data.users = data.users.map((one) => (one._id === user._id ? changed : one))
    return { success: true }
  }),
  route('POST user/me/password', ({ accounts, user, body }) => {
    need(body, 'currentPassword', 'newPassword')
    const account = known(
      accounts.find(({ userId }) => userId === user._id),
      'Account',
    )
    if (account.password !== body.currentPassword) throw refuse('Wrong password')
    account.password = body.newPassword
    return { success: true }
  }),
  route('GET settings', ({ data }) => data.userSettings),
]

const FORGOT_PASSWORD_PAGE = `<!doctype html>
<html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Forgotten password</title>
<body style="font: 16px/1.5 system-ui; max-width: 28rem; margin: 4rem auto; padding: 0 1rem; color-scheme: light dark">
<h1>Forgotten password</h1>
<p>This is the sandbox: no e-mail is sent. Its accounts and their passwords are printed when it starts.</p>
`

const showPage = () => new Reply(200, FORGOT_PASSWORD_PAGE, { contentType: 'text/html; charset=utf-8' })

export const forgotPasswordRoutes = [route('GET ', showPage, 'open'), route('GET forgot-password', showPage, 'open')]
