export interface PopupImageProps {
  /** A path on the inventory service or, with `addNewItem`, the address of a picture on the device. */
  uri?: string
  close?: () => void
  addNewItem?: boolean
}

export function PopupImage(_props: PopupImageProps) {
  return null
}
