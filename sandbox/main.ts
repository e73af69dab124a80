import { accountsToUse, codesToScan } from './seed'
import { startSandbox } from './server'

const { SANDBOX_PORT, SANDBOX_HOST, SANDBOX_LOCAL_PORTS } = process.env

const columns = (rows: string[][]) => {
  const widths = rows[0]!.map((_, i) => Math.max(...rows.map((row) => row[i]!.length)))
  return rows.map((row) => `  ${row.map((text, i) => text.padEnd(widths[i]!)).join('  ')}`.trimEnd()).join('\n')
}

async function main() {
  const sandbox = await startSandbox({
    port: SANDBOX_PORT ? Number(SANDBOX_PORT) : undefined,
    host: SANDBOX_HOST || undefined,
    localPorts: SANDBOX_LOCAL_PORTS !== 'off',
  })
  console.log(`
Pellumo Inventory runs at ${sandbox.url}
The page shows the app beside a bench for scanner, reader and printers; ${sandbox.url}/app/ is the app alone.

Sign in with
${columns(accountsToUse.map(({ company, email, password, what }) => [company, email, password, what]))}

Codes to scan
${columns(codesToScan(Date.now()).map(({ code, what }) => [code, what]))}

Ctrl+C stops it.`)

  const stop = () => sandbox.close().finally(() => process.exit(0))
  process.once('SIGINT', stop)
  process.once('SIGTERM', stop)
}

main().catch((error: NodeJS.ErrnoException & { port?: number }) => {
  const isTaken = error.code === 'EADDRINUSE'
  if (isTaken) {
    const isGateway = error.port === Number(SANDBOX_PORT || 8790)
    const way = isGateway ? 'SANDBOX_PORT names another' : 'SANDBOX_LOCAL_PORTS=off does without it'
    console.error(`Port ${error.port} is in use: stop what runs there, or ${way}.`)
  } else console.error(error)
  process.exit(1)
})
