import { startSandbox } from './server'

async function main() {
  const { SANDBOX_PORT, SANDBOX_HOST, SANDBOX_LOCAL_PORTS } = process.env
  const sandbox = await startSandbox({
    port: SANDBOX_PORT ? Number(SANDBOX_PORT) : undefined,
    host: SANDBOX_HOST || undefined,
    localPorts: SANDBOX_LOCAL_PORTS !== 'off',
  })
  console.log(`Sandbox: ${sandbox.url}`)
  const stop = () => sandbox.close().then(() => process.exit(0))
  process.on('SIGINT', stop)
  process.on('SIGTERM', stop)
}

main().catch((error) => {
  console.error(error.code === 'EADDRINUSE' ? `Port ${error.port} is in use.` : error)
  process.exit(1)
})
