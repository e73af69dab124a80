/*
 * Upgrades requests to websockets and passes messages to the connections of one order. It opens no
 * port, so the owner of the HTTP server has to hand upgrade requests to `connect`.
 */
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'

/** The websockets of open orders: each hears of every change of its order's lines. */
export class LiveUpdates {
  private server = new WebSocketServer({ noServer: true })
  private orders = new Map<WebSocket, string>()

  connect(request: IncomingMessage, socket: Duplex, head: Buffer, orderId: string | undefined) {
    this.server.handleUpgrade(request, socket, head, (connection) => {
      connection.on('error', () => connection.terminate())
      // A close code can only travel over a finished websocket, hence the upgrade before the
      // refusal.
      if (orderId === undefined) return connection.close(4401, 'Session expired')
      this.orders.set(connection, orderId)
      connection.on('close', () => this.orders.delete(connection))
    })
  }

  /**
   * An arrow function keeps `this` when it is handed on by itself.
   */
  send = (orderId: string, message: object) => {
    for (const [connection, order] of this.orders) if (order === orderId) connection.send(JSON.stringify(message))
  }

  close() {
    for (const connection of this.server.clients) connection.terminate()
    this.server.close()
  }
}
