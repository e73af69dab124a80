import { getFailureText } from '@/api/getFailureText'
import { commonMessages } from '@/i18n'
import { toast } from '@/platform/toast'

/** Tells of a failed request in passing: its own words, or `fallback` when it has none. */
export const toastFailure = (error: unknown, fallback = commonMessages.somethingWentWrong) =>
  toast.error(getFailureText(error, fallback))
