// The part of the package `ws` that the sandbox uses; it comes without types.
declare module 'ws' {
  import type { IncomingMessage } from 'node:http'
  import type { Duplex } from 'node:stream'

  export class WebSocket {
    constructor(address: string)
    send(text: string): void
    close(code?: number, reason?: string): void
    /**
     * Cuts the connection at once, without the closing handshake that `close` starts.
     */
    terminate(): void
    on(event: 'open' | 'close' | 'error', listener: () => void): this
    on(event: 'message', listener: (message: Buffer) => void): this
  }
  export class WebSocketServer {
    /**
     * With `noServer` it listens on no port: an HTTP server must pass its `upgrade` requests to
     * `handleUpgrade`, which hands the finished connection to `onConnected`.
     */
    constructor(options: { noServer: true })
    clients: Set<WebSocket>
    handleUpgrade(
      request: IncomingMessage,
      socket: Duplex,
      head: Buffer,
      onConnected: (connection: WebSocket) => void,
    ): void
    close(): void
  }
}
