/**
 * Types just the part of sql.js that the in-memory expo-sqlite uses: prepare a statement, bind its
 * values, step through the rows and free it.
 */
declare module 'sql.js' {
  export type BindParams = (string | number | null)[]
  export interface Statement {
    bind(values: BindParams): boolean
    /**
     * False once no row is left, which ends the reading loop.
     */
    step(): boolean
    getAsObject(): Record<string, string | number | null>
    free(): void
  }
  export interface Database {
    prepare(sql: string): Statement
    exec(sql: string): { columns: string[]; values: (string | number | null)[][] }[]
    getRowsModified(): number
  }
  interface Options {
    instantiateWasm(imports: WebAssembly.Imports, onReady: (instance: WebAssembly.Instance) => void): object
  }
  export default function initSqlJs(options: Options): Promise<{ Database: new () => Database }>
}
