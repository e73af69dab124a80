/*
 * Passes addresses and texts to the system through React Native, whose failures reach the caller.
 */
import { Linking, Share } from 'react-native'
import type { OpenUrl, ShareText } from './types'

export const openUrl: OpenUrl = async (url) => {
  await Linking.openURL(url)
}

export const shareText: ShareText = async (title, text) => {
  await Share.share({ title, message: text })
}
