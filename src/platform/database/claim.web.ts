import { openDatabaseAsync } from 'expo-sqlite'

function createNotice(text: string) {
  const notice = document.createElement('div')
  notice.role = 'status'
  notice.textContent = text
  notice.style.cssText =
    'position:fixed;inset:0;display:flex;align-items:center;justify-content:center;padding:32px;text-align:center;font:16px/1.5 system-ui;color:CanvasText;background:Canvas;color-scheme:light dark'
  return notice
}

/** Answered once the worker holds the files. The package makes its worker at this first call, and takes no other. */
async function openInStartedWorker() {
  const { Worker, databaseWorker } = window as typeof window & { databaseWorker?: Worker }
  if (databaseWorker) window.Worker = new Proxy(Worker, { construct: () => databaseWorker })
  try {
    await openDatabaseAsync(':memory:')
  } finally {
    window.Worker = Worker
  }
}

async function claim() {
  if (!isSecureContext) {
    document.body.append(createNotice('Pellumo Inventory needs an https address, or localhost, to keep its data.'))
    return new Promise<void>(() => {})
  }
  const notice = createNotice('Pellumo Inventory is open in another tab. Close that tab to go on here.')
  let isWaiting = true
  const watch = setInterval(async () => {
    const { pending } = await navigator.locks.query()
    if (isWaiting && pending?.length) document.body.append(notice)
  }, 2000)
  try {
    await openInStartedWorker()
  } finally {
    isWaiting = false
    clearInterval(watch)
    notice.remove()
  }
}

let claimed: Promise<void> | undefined

/** Resolves when this tab alone holds the database files. A tab that has to wait says so on the page. */
export const claimDatabase = () => {
  claimed ??= claim()
  return claimed
}
