/** A path in which every value is encoded as one segment: urlPath`labels/${id}`. */
export const urlPath = (literals: TemplateStringsArray, ...values: (string | number)[]) =>
  String.raw({ raw: literals }, ...values.map(encodeSegment))

function encodeSegment(value: string | number) {
  const segment = encodeURIComponent(value)
  // "." and ".." step through the path even when encoded once; encoded twice they are a name nobody has.
  return /^\.{1,2}$/.test(segment) ? segment.replaceAll('.', '%252E') : segment
}
