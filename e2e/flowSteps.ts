/*
 * Prepares the sandbox data and the page from which a test of an order flow starts. openOrder
 * turns a short Plan into one flow and one order, writes both to the sandbox, and then opens the
 * app and clicks through to the order. expectTabs can then follow the progress there, reading the
 * badges of the tabs that are visible.
 */
import type { Page } from '@playwright/test'
import type { Flow, FlowOrder, FlowOrderItem, FlowSettings, FlowStep } from '../src/constants/records'
import {
  button,
  connectReaderFromHome,
  expect,
  expectHeading,
  openApp,
  openAppWithPrinters,
  type SandboxClient,
} from './fixtures'

export type Line = [tag: string, quantity: number, more?: Partial<FlowOrderItem>]

interface Plan {
  /** by step key, in order */
  steps: Record<string, FlowStep['settings']>
  settings?: FlowSettings
  lines: Line[]
  hasReader?: boolean
  printers?: object[]
}

/** Gives the tenant the flow "Picking" with one order, P-1, then signs in and opens that order from the menu. */
export async function openOrder(page: Page, sandbox: SandboxClient, plan: Plan) {
  const { steps, settings = {}, lines, hasReader, printers } = plan
  const { items } = await sandbox.data()
  // Just the first step may start. The order and its lines share this one array, unless a line
  // brings its own stepStatus.
  const stepStatus = Object.keys(steps).map((stepKey, position) => ({
    stepKey,
    status: 'pending' as const,
    filledQuantity: 0,
    _canStartStep: position === 0,
  }))
  const flow: Flow = {
    _id: 'flow-picking',
    name: 'Picking',
    type: 'order',
    status: 'active',
    steps: Object.entries(steps).map(([key, own]) => ({ key, settings: own })),
    settings,
  }
  // A tag without an item in the sandbox makes find return undefined, so the destructuring throws
  // before anything is patched.
  const orderItems = lines.map(([tag, quantity, more]): FlowOrderItem => {
    const { _id, name, sku, preferredStorageLocation } = items.find((item: { tag: string }) => item.tag === tag)
    const details = { _id, tag, name, sku, preferredStorageLocation }
    const product = { inventoryId: _id, inventoryDetails: details, originalInventoryDetails: details }
    // The extra fields are spread last and win over the derived ones: ['NUT-M8', 5, { quantity: 3
    // }] gives a line of 3.
    return { _id: `line-${tag}`, quantity, stepStatus, ...product, ...more }
  })
  const order: FlowOrder = {
    _id: 'order-p-1',
    flowId: flow._id,
    orderCode: 'P-1',
    status: 'pending',
    customerName: 'Jordi Puig',
    customerEmail: 'jordi.puig@mail.example',
    contactName: 'Marta Vidal',
    createdAt: new Date().toISOString(),
    orderItems,
    stepStatus,
  }
  // The data must be in place before the app opens, so that its first load can find the flow.
  await sandbox.patch({ flows: [flow], flowOrders: [order] })
  await (printers ? openAppWithPrinters(page, sandbox, printers) : openApp(page, sandbox))
  if (hasReader) await connectReaderFromHome(page)
  await button(page, 'Picking').click()
  await button(page, /P-1/).click()
  await expectHeading(page, 'P-1')
}

/** Waits for the badges of Completed, Incomplete and Extras. */
export const expectTabs = (page: Page, completed: number | string, incomplete: number | string, extras = 0) =>
  expect(page.getByRole('tab').filter({ visible: true })).toHaveText(
    [`Completed${completed}`, `Incomplete${incomplete}`, `Extras${extras}`],
    { timeout: 15_000 },
  )
