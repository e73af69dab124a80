import { openDatabaseAsync } from 'expo-sqlite'

const waitForFiles = `(async () => {
  const root = await navigator.storage.getDirectory();
  const folder = await root.getDirectoryHandle('expo-sqlite', { create: true });
  for (;;) {
    try {
      for await (const [, file] of folder) (await file.createSyncAccessHandle()).close();
      return postMessage('free');
    } catch { await new Promise((again) => setTimeout(again, 50)); }
  }
})()`

function createNotice(text: string) {
  const notice = document.createElement('div')
  notice.role = 'status'
  notice.textContent = text
  notice.style.cssText =
    'position:fixed;inset:0;display:flex;align-items:center;justify-content:center;padding:32px;text-align:center;font:16px/1.5 system-ui;color:CanvasText;background:Canvas;color-scheme:light dark'
  return notice
}

async function claim() {
  if (!isSecureContext) {
    document.body.append(createNotice('Pellumo Inventory needs an https address, or localhost, to keep its data.'))
    return new Promise<void>(() => {})
  }
  const notice = createNotice('Pellumo Inventory is open in another tab. Close that tab to go on here.')
  const busy = setTimeout(() => document.body.append(notice), 2000)

  await new Promise<void>((mine) => {
    void navigator.locks.request('database', () => {
      mine()
      return new Promise(() => {}) // held until the tab closes
    })
  })
  // The worker of a page that was just closed or reloaded may still hold the files.
  await new Promise<void>((free) => {
    const address = URL.createObjectURL(new Blob([waitForFiles]))
    const worker = new Worker(address)
    worker.onmessage = () => {
      worker.terminate()
      URL.revokeObjectURL(address)
      free()
    }
  })
  clearTimeout(busy)
  notice.remove()
  // Opening two databases at the same moment right after the start breaks both, so one goes first.
  await openDatabaseAsync(':memory:')
}

let claimed: Promise<void> | undefined

/** Resolves when this tab alone holds the database files. A tab that has to wait says so on the page. */
export const claimDatabase = () => {
  claimed ??= claim()
  return claimed
}
