/*
 * Checks that masking hides secrets and leaves the rest readable, that the log tells replies from
 * failures, and that it stays within its bounds. Most requests go through the real `send` with
 * `global.fetch` replaced, so sending, masking and recording are tested together. The log is
 * module state shared by all tests, hence it is emptied before each one.
 */
import { replyCookie, requestLog, send } from '.'
import { maskBody } from './mask'

const SECRETS = /hunter2|s3cret|tok-123|900712/

beforeEach(() => requestLog.clear())

test.each([
  ['a flat record', '{"email":"ana@example","password":"hunter2"}'],
  ['records within lists', '[{"user":{"currentPassword":"hunter2","newPassword":"s3cret"}}]'],
  ['a number and a whole record as the secret', '{"code":900712,"a":{"code":{"sms":"900712"}}}'],
  ['a list as the secret', '{"code":["900712","hunter2"]}'],
  ['JSON within a text', JSON.stringify({ data: JSON.stringify({ data: JSON.stringify({ password: 'hunter2' }) }) })],
  ['an escaped name', '{"pass\\u0077ord":"hunter2"}'],
  ['JSON cut short', '{"email":"ana@example","password":"hunter2'],
  ['JSON cut short with quotes in the secret', '{"password":"a\\"hunter2","email":"ana@'],
  ['JSON within a text, cut short', '{"data":"{\\"password\\":\\"hunter2\\",\\"x'],
  ['a form', 'email=ana%40example&password=hunter2&code=900712'],
  ['plain text', 'Sign-in failed for password: hunter2'],
  ['a page', "<script>login({ newPassword: 's3cret hunter2' })</script>"],
  ['an address with the token', '{"url":"wss://live.example/?channelId=order/1&authorization=tok-123"}'],
])('masks secrets in %s', (_case, body) => {
  // Makes sure that the case holds something to hide; without it a mistyped body would pass the
  // next check for nothing.
  expect(body).toMatch(/hunter2|s3cret|tok-123|900712|u0077/)
  expect(maskBody(body)).not.toMatch(SECRETS)
})

test('leaves everything else readable', () => {
  // `barcode` and `productCode` contain a secret name but are none: in parsed JSON the whole name
  // must match. The empty `code` stays empty, and the body has no spaces between its parts, so
  // writing it anew gives the same text.
  const body = '{"barcode":"BOX-1","items":[{"productCode":"P 1","quantity":2}],"note":null,"code":""}'
  expect(maskBody(body)).toBe(body)
})

test('records a request with its reply, without secrets', async () => {
  const reply = new Response('{"success":true}', {
    status: 200,
    headers: { 'x-set-cookie': 'environment=test; Path=/, token=tok-123; Path=/' },
  })
  global.fetch = jest.fn(async () => reply)

  const answer = await send('https://stock.example/user/login?authorization=tok-123&page=2', {
    method: 'POST',
    headers: { Authorization: 'Bearer tok-123', sourceApp: '2' },
    body: '{"password":"hunter2"}',
  })

  expect(replyCookie(answer, 'token')).toBe('tok-123')
  expect(replyCookie(answer, 'environment')).toBe('test')
  // `oken` is the tail of `token`. A name counts only at the start or after a comma or semicolon,
  // so part of a name finds nothing.
  expect(replyCookie(answer, 'oken')).toBeUndefined()
  expect(requestLog.getEntries()).toMatchObject([
    {
      method: 'POST',
      url: 'https://stock.example/user/login?authorization=***&page=2',
      requestHeaders: { sourceApp: '2' },
      status: 200,
      responseBody: '{"success":true}',
    },
  ])
  // The match above passes over properties it does not name, such as the `Authorization` header
  // and the reply's cookies. This looks through the whole log, both as records and as shared text.
  expect(JSON.stringify(requestLog.getEntries()) + requestLog.toText()).not.toMatch(SECRETS)
})

test('tells a request without a reply from one that was answered', async () => {
  global.fetch = jest.fn(async () => Promise.reject(new TypeError('Network request failed')))
  await expect(send('https://stock.example/')).rejects.toThrow('Network request failed')
  expect(requestLog.getEntries()[0]).toMatchObject({ error: 'Network request failed' })
  // An entry with neither `status` nor `error` is still waiting, so a failure must not leave a
  // status behind.
  expect(requestLog.getEntries()[0]).not.toHaveProperty('status')
})

test('leaves the content type of a form to the client, which knows its boundary', async () => {
  const fetch = jest.fn(async (_url: string, _init: RequestInit) => new Response('{}'))
  global.fetch = fetch as typeof global.fetch
  const form = new FormData()
  form.append('code', '900712')
  form.append('note', 'left at the door')
  form.append('file', new Blob(['picture']), 'photo.jpg')
  await send('https://stock.example/photo', {
    method: 'POST',
    headers: { 'Content-type': 'multipart/form-data', sourceApp: '2' },
    body: form,
  })
  // The header is dropped whatever the case of its name; the others go through unchanged.
  expect(fetch.mock.calls[0]![1].headers).toEqual({ sourceApp: '2' })
  // The field called `code` is masked by its name, and a file is recorded without its content.
  expect(requestLog.getEntries()[0]!.requestBody).toBe('code: ***\nnote: left at the door\nfile: (file)')
})

test('stays bounded in number and size, and records nothing while paused', async () => {
  let body = 'x'
  global.fetch = jest.fn(async () => new Response(body))
  // The requests are numbered 0 to 249. The newest 200 stay, with number 249 in front.
  for (let i = 0; i < 250; i++) await send(`https://stock.example/${i}`)
  expect(requestLog.getEntries()).toHaveLength(200)
  expect(requestLog.getEntries()[0]!.url).toMatch(/249$/)

  body = 'x'.repeat(100_000)
  // Each reply is cut to 16,000 characters and counts for about 17,000 with the allowance for
  // headers, so 17 of the 50 fit into the limit of 300,000. The bound below leaves room for what
  // the estimate does not count exactly.
  for (let i = 0; i < 50; i++) await send('https://stock.example/long')
  expect(requestLog.toText().length).toBeLessThan(400_000)

  requestLog.setPaused(true)
  await send('https://stock.example/unseen')
  requestLog.setPaused(false)
  // The newest entry is still the one from before the pause.
  expect(requestLog.getEntries()[0]!.url).toMatch(/long$/)
})
