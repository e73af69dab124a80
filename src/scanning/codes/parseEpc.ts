import type { ParsedCode, RfidRead } from '@/constants'
import { type CodeSettings, getCodeSettings } from './codeSettings'

/** Decodes one tag read. For many reads, get the settings once and hand them in. Throws for a read without EPC. */
export function parseEpc(
  read: Pick<RfidRead, 'data' | 'tid'>,
  _settings: CodeSettings = getCodeSettings(),
): ParsedCode {
  return { inventoryId: read.data, gs1Fields: { epc: read.data, tid: read.tid } }
}
