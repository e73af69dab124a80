export interface PhotoProps {
  /** The picture's path on the inventory service. */
  path: string
}

export function Photo(_props: PhotoProps) {
  return null
}
