/*
 * Starts the sandbox with settings from the environment, prints its address and accounts, and
 * closes it on a signal. `main` decides whether the local ports are tried, and an error that it
 * does not handle ends the process with code 1.
 */
import { accountsToUse } from './seed'
import { startSandbox } from './server'

const { SANDBOX_PORT, SANDBOX_HOST, SANDBOX_LOCAL_PORTS } = process.env

const columns = (rows: string[][]) => {
  // Measured over all rows by the cells of the first, so each row needs at least as many.
  const widths = rows[0]!.map((_, i) => Math.max(...rows.map((row) => row[i]!.length)))
  return rows.map((row) => `  ${row.map((text, i) => text.padEnd(widths[i]!)).join('  ')}`.trimEnd()).join('\n')
}

type PortError = NodeJS.ErrnoException & { port?: number }

const port = Number(SANDBOX_PORT || 8790)
const start = (localPorts: boolean) => startSandbox({ port, host: SANDBOX_HOST || undefined, localPorts })

async function startWithLocalPorts() {
  try {
    return await start(true)
  } catch (error) {
    const { code, port: taken } = error as PortError
    // Only a clash on another port can be avoided by starting without the local ones; if the main
    // port is taken, a second start would fail as well.
    if (code !== 'EADDRINUSE' || taken === port) throw error
    console.log(`Port ${taken} is in use, so the app's environment "local" is not served; all others are.`)
    return start(false)
  }
}

async function main() {
  const sandbox = await (SANDBOX_LOCAL_PORTS === 'off' ? start(false) : startWithLocalPorts())
  const accounts = accountsToUse.map(({ company, email, password, what }) => [email, password, company, what])
  console.log(`
Pellumo Inventory runs. Open ${sandbox.url}

The page shows the app beside a bench that plays scanner, reader and printers.
Press "Sign in as Ana" there and follow the walk "Goods In"; every other process has a walk too.

The app alone is at ${sandbox.url}/app/ and takes these accounts:
${columns([['E-mail address', 'Password', 'Company', ''], ...accounts])}

Ctrl+C stops it; what was booked is then forgotten.`)

  const stop = () => sandbox.close().finally(() => process.exit(0))
  // Listens once, so a second Ctrl+C during a slow close ends the process at once.
  process.once('SIGINT', stop)
  process.once('SIGTERM', stop)
}

main().catch((error: PortError) => {
  const isTaken = error.code === 'EADDRINUSE'
  console.error(isTaken ? `Port ${port} is in use: stop what runs there, or name another in SANDBOX_PORT.` : error)
  process.exit(1)
})
