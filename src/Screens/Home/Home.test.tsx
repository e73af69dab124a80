import { fireEvent, screen } from '@testing-library/react-native'
import type { Application, Process } from '@/constants'
import { renderScreen } from '@/testing/renderScreen'
import { Home } from './Home'

jest.mock('./useHome', () => ({
  useRefresh: () => () => {},
  useConnection() {},
  usePositionAndPrinters() {},
  useEnvironmentBadge() {},
}))

test('a process that cannot be drawn leaves the others in reach', () => {
  for (const told of ['error', 'log'] as const) jest.spyOn(console, told).mockImplementation()
  const process = (name: string, label: unknown) => ({ _id: name, name, label, enabled: true }) as Process
  const processes = [process('orders', { en: 'Orders' }), process('inventory', 'Inventory')]
  const data = { processes } as Application
  const { getRoute } = renderScreen(<Home />, { name: 'Home', state: { application: { data, connectivity: true } } })
  expect(screen.getByText('Something went wrong')).toBeOnTheScreen()
  fireEvent.press(screen.getByRole('button', { name: 'Inventory' }))
  expect(getRoute()?.name).toBe('Inventory')
})
