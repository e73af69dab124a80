import { type ParsedCode, TenantID } from '@/constants'
import { type CodeSettings, getCodeSettings } from './codeSettings'
import { parseGTIN } from './parseGTIN'
import { parsePlomeCode } from './parsePlomeCode'

/** Decodes a scanned code for a tenant with GS1. Throws "Invalid GTIN format" for the `plome` tenant only. */
export const parseSgtin = (code: string, { tenantId }: CodeSettings = getCodeSettings()): ParsedCode =>
  tenantId === TenantID.PLOME ? parsePlomeCode(code) : parseGTIN(code)
