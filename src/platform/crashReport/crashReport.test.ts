import * as Sentry from '@sentry/react-native'
import { ENV_URL_ID_KEY } from '@/constants'
import { keyValue } from '../keyValue'
import { crashReport } from '.'
import { crashlyticsInitialize, crashlyticsLog, crashlyticsRecordError } from './diagnosticLog'

// The real client, with what it would send kept here.
const sent: Sentry.Event[] = []
jest.mock('@sentry/react-native', () => {
  const actual = jest.requireActual('@sentry/react-native')
  return { ...actual, init: jest.fn((options) => actual.init({ ...options, ...mockDelivery })) }
})
const mockDelivery = {
  enableNative: false,
  transport: () => ({
    flush: async () => true,
    async send([, items]: [unknown, [{ type: string }, Sentry.Event][]]) {
      for (const [{ type }, report] of items) if (type === 'event') sent.push(report)
      return {}
    },
  }),
}

afterAll(() => Sentry.close())

test('without a key nothing is started', () => {
  crashReport.start('')
  crashlyticsRecordError(new Error('Unheard'), 'Chunk Sync Error')
  expect(Sentry.init).not.toHaveBeenCalled()
})

test('a report says who, where and what, with no request address, token or password', async () => {
  crashReport.start(`https://${'0'.repeat(32)}@reports.example/1`)
  await keyValue.setItem(ENV_URL_ID_KEY, 'https://ana:SECRET@stock.example')
  await crashlyticsInitialize({ email: 'ana@pellumo.example', tenantId: 'pellumo' })
  crashlyticsLog('BatchScan')
  crashlyticsLog('lost wss://live.example/?authorization=SECRET')
  console.log('SECRET in the console')
  crashlyticsRecordError(new Error('GET https://stock.example/SECRET: Bearer SECRET'), 'Chunk Sync Error')
  Sentry.captureException(new Error('{"password":"SECRET","token":"SECRET"}'))
  Sentry.captureException({ cookie: 'SECRET' })
  await Sentry.flush()

  expect(sent).toHaveLength(3)
  expect(sent[0]).toMatchObject({
    user: { id: 'ana@pellumo.example' },
    tags: { context: 'Chunk Sync Error', tenantId: 'pellumo', name: '', envUrl: 'https://stock.example' },
    breadcrumbs: [{ message: 'BatchScan' }, { message: 'lost [address]' }],
    exception: { values: [{ value: 'GET [address] Bearer ***' }] },
  })
  expect(JSON.stringify(sent)).not.toContain('SECRET')
})
