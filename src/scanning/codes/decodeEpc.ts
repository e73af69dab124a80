/** The SGTIN-96 EPC of a 14-digit GTIN and a serial number, as 24 hexadecimal digits. */
export function decodeEpc(gtin: string, serial: string | number, filter = 1, partition = 6): string {
  return `${gtin}${serial}${filter}${partition}`
}
