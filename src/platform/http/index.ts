import { File } from 'expo-file-system'
import { NativeModules } from 'react-native'
import type { AppendPhoto, ForgetCookies } from './types'

export { requestLog } from './requestLog'
export { replyCookie, send } from './send'

// The toolkit's fetch takes parts that can give their bytes, not React Native's records of an address.
export const appendPhoto: AppendPhoto = (form, field, { uri, type, name }) =>
  form.append(field, { uri, type, name, bytes: () => new File(uri).bytes() } as unknown as Blob)

// The toolkit's fetch shares React Native's cookie jar.
export const forgetCookies: ForgetCookies = () => NativeModules.Networking?.clearCookies?.(() => {})
