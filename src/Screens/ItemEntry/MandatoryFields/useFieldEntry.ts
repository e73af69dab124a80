/*
 * Keeps the values for the missing fields and lets a scan fill them as well as the keyboard.
 * Scanned GS1 fields from the route decide which fields are missing and also win in the final
 * result.
 */
import { useCallback, useMemo, useState } from 'react'
import type { FieldDefinition } from '@/constants'
import { useScanIntoFields } from '@/Screens/ItemEntry/useScanIntoFields'
import { getCodeSettings } from '@/scanning/codes/codeSettings'
import { decodeBarcode } from '@/scanning/codes/decodeBarcode'
import { decodeXhex } from '@/scanning/codes/hexToAscii'
import { useAppSelector } from '@/store'
import type { MandatoryFieldsParams } from './MandatoryFields'
import { getFirstValues, getMissingFields, getScannedValues, isComplete, toUnitFields } from './mandatoryValues'

/** The values that the scan of a unit did not bring: typed, chosen or scanned. */
export function useFieldEntry(unitFields: FieldDefinition[], params: Partial<MandatoryFieldsParams>) {
  const { item, gs1Fields, isSelectionMode } = params
  const lastValues = useAppSelector((state) => state.userSettings.lastSavedFieldValues)
  const fields = useMemo(
    () => (isSelectionMode ? [] : getMissingFields(unitFields, item, gs1Fields)),
    [unitFields, item, gs1Fields, isSelectionMode],
  )
  // Computed for the first render only; later changes to the parameters do not reset what was
  // entered.
  const [values, setValues] = useState(() => getFirstValues(item, gs1Fields, fields, lastValues))
  const change = useCallback((name: string, value: unknown) => setValues((all) => ({ ...all, [name]: value })), [])

  const handleFocusChange = useScanIntoFields(async (code, focusedField) => {
    if (isSelectionMode) return
    const text = await decodeXhex(code)
    const scanned = decodeBarcode(text, text, { ...getCodeSettings(), isHibc: false }).gs1Fields
    // Builds on the current values, so typing during the decoding is not lost. The focused field
    // comes last and gets the code as it was read, even if decoding found another value for it.
    setValues((all) => ({
      ...all,
      ...getScannedValues(fields, scanned),
      ...(focusedField && { [focusedField]: code }),
    }))
  })

  return {
    fields,
    values,
    change,
    handleFocusChange,
    isComplete: isComplete(values),
    getResult: () => ({ tag: params.tag ?? '', gs1Fields: toUnitFields(values, gs1Fields) }),
  }
}
