// The database's worker in the browser: metro.config.js puts this in the place of the package's own, which it wraps.
import 'expo-sqlite/web/worker'

type FileHandle = { createSyncAccessHandle(): Promise<unknown> }

const handles = FileSystemFileHandle.prototype as unknown as FileHandle
const { createSyncAccessHandle } = handles

// The worker of a page that was just closed or reloaded may still hold the files, and the package tries only once.
handles.createSyncAccessHandle = async function (this: FileHandle) {
  for (;;) {
    try {
      return await createSyncAccessHandle.call(this)
    } catch (error) {
      if ((error as DOMException).name !== 'NoModificationAllowedError') throw error
      await new Promise((again) => setTimeout(again, 50))
    }
  }
}

const answer = self.onmessage as (event: { data: object }) => Promise<void>

// One tab at a time: a second one would break the files. The lock is held for as long as this worker lives.
const isMine = new Promise<void>((mine) => {
  void navigator.locks.request('database', () => {
    mine()
    return new Promise(() => {})
  })
})

const ask = (type: string, data: object) => answer({ data: { type, id: -1, data: { nativeDatabaseId: -1, ...data } } })

/** Goes first, unasked, while the app's code loads. Two openings at the moment SQLite starts would break each other. */
async function start() {
  await isMine
  await ask('open', { databasePath: ':memory:', options: {} })
  // The browser translates SQLite as it is used, so a first statement takes many times as long as a second.
  await ask('exec', { source: 'CREATE TABLE trial (key TEXT PRIMARY KEY); SELECT key FROM trial' })
}

const started = start()
self.onmessage = (event) => started.then(() => answer(event))
