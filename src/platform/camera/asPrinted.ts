/** A UPC-E code leaves out the zeros of the UPC-A code that it stands for; this leaves them out again. */
function shortenUpc(upcA: string) {
  const [system, maker, product, check] = [upcA[0]!, upcA.slice(1, 6), upcA.slice(6, 11), upcA[11]!]
  const body = /[0-2]00$/.test(maker)
    ? maker.slice(0, 2) + product.slice(2) + maker[2]
    : maker.endsWith('00')
      ? `${maker.slice(0, 3)}${product.slice(3)}3`
      : maker.endsWith('0')
        ? `${maker.slice(0, 4)}${product[4]}4`
        : maker + product[4]
  return system + body + check
}

/** The text that a code holds, as other scanners deliver it. */
export function asPrinted({ type, data: shown, raw }: { type: string; data: string; raw?: string }) {
  // Android's `data` is made for display and may lack parts of the code; its `raw` reads "null" when there is none.
  const data = raw && raw !== 'null' ? raw : shown
  // The browser reads UPC codes as EAN-13, with a 0 in front that their print does not show.
  if (!/^(ean13|upc_[ae])$/.test(type) || !/^0\d{12}$/.test(data)) return data
  return type === 'upc_e' ? shortenUpc(data.slice(1)) : data.slice(1)
}
