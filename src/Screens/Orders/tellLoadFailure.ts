import { getErrorText } from '@/api/errors'
import { commonMessages, globalIntl } from '@/i18n'
import { toast } from '@/platform/toast'

/** A list tells of its failure below its rows, where nobody may be looking: with rows, a toast says that they are old. */
export function tellLoadFailure(error: unknown, rows: unknown[]) {
  if (rows.length) toast.error(globalIntl.formatMessage(commonMessages.somethingWentWrong), getErrorText(error))
}
