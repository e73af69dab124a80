import { request } from 'node:http'
import { type Sandbox, type SandboxOptions, startSandbox } from './server'

interface TestReply {
  status: number
  // biome-ignore lint/suspicious/noExplicitAny: each test knows what it asked for
  body: any
  headers: Record<string, string | string[] | undefined>
}

/** A sandbox of its own with Ana signed in, and a clock that only the test moves. */
export async function openSandbox(options: SandboxOptions = {}) {
  const clock = { now: Date.parse('2027-03-01T09:00:00.000Z') }
  const sandbox = await startSandbox({ port: 0, localPorts: false, now: () => clock.now, ...options })
  const client = new TestClient(sandbox)
  await client.signIn('ana@pellumo.example')
  return { sandbox, clock, client }
}

export class TestClient {
  token = ''
  constructor(private sandbox: Sandbox) {}

  async signIn(email: string, tenant = 'Pellumo', password = 'stock2026') {
    const reply = await this.send('POST', 'user/auth/login-factor1', { tenant, email, password, appLogin: true })
    this.token = /token=([^;]+)/.exec(String(reply.headers['x-set-cookie']))?.[1] ?? ''
    return reply
  }

  // Over Node's own client: the unit tests' `fetch` is the toolkit's, which needs a device.
  send(method: string, path: string, body?: unknown, headers: Record<string, string> = {}): Promise<TestReply> {
    const text = body === undefined || typeof body === 'string' ? body : JSON.stringify(body)
    const all = {
      authorization: `Bearer ${this.token}`,
      'content-type': 'application/json',
      'content-length': Buffer.byteLength(text ?? ''),
      ...headers,
    }
    return new Promise((resolve, reject) => {
      const sent = request(`${this.sandbox.url}/${path}`, { method, headers: all }, async (reply) => {
        let answer = ''
        for await (const part of reply) answer += part
        const isJson = reply.headers['content-type']?.includes('json')
        resolve({ status: reply.statusCode ?? 0, body: isJson ? JSON.parse(answer) : answer, headers: reply.headers })
      })
      sent.on('error', reject)
      sent.end(text)
    })
  }

  get = async (path: string) => (await this.send('GET', path)).body
  post = async (path: string, body?: unknown) => (await this.send('POST', path, body)).body
}
