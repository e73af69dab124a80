import { readFileSync } from 'node:fs'
import initSqlJs, { type BindParams, type Database } from 'sql.js'

/**
 * expo-sqlite in unit tests: the same SQLite, in memory, with the rules of its Android side. There one native object
 * stands behind all handles of a file, and its calls run on several threads.
 */
interface NativeDatabase {
  data: Database
  isBusy: boolean
  isReleased: boolean
}

const files = new Map<string, Database>()
const natives = new Map<string, NativeDatabase>()

/** What would crash or close the database on a device fails the test, also where the app survives the error. */
function fail(fault: string): never {
  const { storageFaults } = globalThis as typeof globalThis & { storageFaults?: string[] }
  storageFaults?.push(fault)
  throw new Error(fault)
}

/** Plays the garbage collection of a handle: Android then closes the file for all its handles. */
export function collectHandle(name: string) {
  natives.get(name)!.isReleased = true
}

/** Ready without a timer, so that tests may play with those. */
function startSqlite() {
  const program = new WebAssembly.Module(readFileSync(require.resolve('sql.js/dist/sql-wasm.wasm')))
  return initSqlJs({
    instantiateWasm(imports, onReady) {
      const instance = new WebAssembly.Instance(program, imports)
      onReady(instance)
      return instance.exports
    },
  })
}

let sqlite: ReturnType<typeof startSqlite> | undefined

/** The file itself, as it lies on the device. */
export async function openFile(name: string) {
  sqlite ??= startSqlite()
  const { Database } = await sqlite
  const file = files.get(name) ?? new Database()
  files.set(name, file)
  return file
}

export async function openDatabaseAsync(name: string, { useNewConnection = false } = {}) {
  const cached = natives.get(name)
  if (cached && !cached.isReleased) fail(`${name} was opened a second time`)
  if (!cached || useNewConnection) {
    natives.set(name, { data: await openFile(name), isBusy: false, isReleased: false })
  }
  const native = natives.get(name)!
  const { data } = native

  async function call<Result>(work: () => Result) {
    if (native.isBusy) fail(`Two calls ran side by side on ${name}`)
    native.isBusy = true
    await null
    try {
      return work()
    } finally {
      native.isBusy = false
    }
  }
  const findNative = () => {
    if (native.isReleased) {
      throw new Error(
        "Call to function 'NativeDatabase.execAsync' has been rejected.\n→ Caused by: java.lang.NullPointerException",
      )
    }
  }

  const prepareAsync = async (sql: string) => {
    const statement = await call(() => {
      findNative()
      return data.prepare(sql)
    })
    return {
      async executeAsync(values: BindParams) {
        const rows: object[] = []
        const result = await call(() => {
          statement.bind(values)
          while (statement.step()) rows.push(statement.getAsObject())
          findNative() // too late: the statement has run
          const lastInsertRowId = data.exec('SELECT last_insert_rowid()')[0]!.values[0]![0]
          return { changes: data.getRowsModified(), lastInsertRowId }
        })
        return { ...result, getAllAsync: () => call(() => rows) }
      },
      finalizeAsync: () => call(() => statement.free()),
    }
  }
  const execAsync = (sql: string) =>
    call(() => {
      findNative()
      data.exec(sql)
    })
  return { prepareAsync, execAsync }
}
