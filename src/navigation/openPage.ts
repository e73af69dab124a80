import { commonMessages, globalIntl } from '@/i18n'
import { openUrl } from '@/platform/links'
import { toast } from '@/platform/toast'

/** Hands an address to the app that opens it, and says so when there is none. */
export async function openPage(url: string | Promise<string>) {
  try {
    await openUrl(await url)
  } catch (error) {
    console.log('[openPage]', error)
    toast.error(globalIntl.formatMessage(commonMessages.somethingWentWrong))
  }
}
