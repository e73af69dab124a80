/** @jest-environment node */
import { openSandbox, type TestClient } from './testClient'

let opened: Awaited<ReturnType<typeof openSandbox>>
let client: TestClient
beforeEach(async () => {
  opened = await openSandbox()
  client = opened.client
})
afterEach(() => opened.sandbox.close())

test('signs in', async () => {
  expect((await client.get('user/user/me')).firstName).toBe('Ana')
})
