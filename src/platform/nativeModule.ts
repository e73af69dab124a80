import { NativeModules } from 'react-native'

/**
 * Offers a maker's native module, looked up by its name at each call. In a build without it `instead` answers,
 * and what `instead` leaves out fails with the sentence of `missing`.
 */
export function offerNativeModule<Module extends object>(name: string, instead: Partial<Module>, missing: string) {
  return new Proxy({} as Module, {
    get: (_, operation) => {
      if (typeof operation !== 'string' || operation === 'then') return undefined
      return async (...values: unknown[]) => {
        const module = (NativeModules[name] ?? instead) as Record<
          string,
          ((...values: unknown[]) => unknown) | undefined
        >
        const run = module[operation]
        if (!run) throw new Error(missing)
        return run.apply(module, values)
      }
    },
  })
}
