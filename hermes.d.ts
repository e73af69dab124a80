// What Hermes, Android's engine, has beyond ES2022. Node.js and the browsers have more (toSorted, groupBy,
// Promise.withResolvers, iterator helpers), so no test would notice it: only the type check keeps that out.
interface SearchedFromEnd<T> {
  findLast<S extends T>(isWanted: (value: T, index: number) => value is S): S | undefined
  findLast(isWanted: (value: T, index: number) => unknown): T | undefined
  findLastIndex(isWanted: (value: T, index: number) => unknown): number
}
interface Array<T> extends SearchedFromEnd<T> {}
interface ReadonlyArray<T> extends SearchedFromEnd<T> {}
