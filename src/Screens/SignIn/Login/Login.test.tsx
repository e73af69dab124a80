/*
 * Renders the sign-in form with a first factor that is refused, and checks which text the user
 * gets to read. The rows cover the three sources of that text: the words of the reply, the
 * fallback for an empty reply, and the missing server address, which is noticed before any
 * request.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { AppConfig } from '@/api/AppConfig'
import { GenericError } from '@/api/errors'
import { loginFactor1 } from '@/api/user'
import { renderScreen } from '@/testing/renderScreen'
import { Login } from './Login'

jest.mock('@/api/user', () => ({ ...jest.requireActual('@/api/user'), loginFactor1: jest.fn() }))

const SERVER = 'https://stock.example'

test.each([
  ['with the words of the reply', SERVER, 'Down until 9:00', 'Down until 9:00'],
  ['also when the reply was empty', SERVER, '', 'Email and password do not match, or incorrect tenant'],
  ['in a build without a server', '', 'Bad URL', 'This app has no server address. Please contact your administrator.'],
])('a failed sign-in is told, %s', async (_case, server, reply, shown) => {
  AppConfig.DEFAULT_BASE_URL = server
  jest.mocked(loginFactor1).mockRejectedValue(new GenericError(502, reply))
  renderScreen(<Login />, { name: 'Login' })
  // All three fields must be filled, since the button stays disabled while one is empty. The
  // content hardly matters here, so one text serves for all.
  for (const label of ['Email address*', 'Password*', 'Company Name*']) {
    fireEvent.changeText(screen.getByLabelText(label), 'ana@pellumo.example')
  }
  fireEvent.press(screen.getByRole('button', { name: 'Sign in to Pellumo' }))
  expect(await screen.findByText(shown)).toBeOnTheScreen()
})
