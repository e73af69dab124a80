import type { PhotoFile } from '@/constants'

/** Neither side of the photo is longer than `maxSide` pixels. */
export type PhotoOptions = { maxSide: number }

/** Answers null when the user cancels. Fails when the picker does not open, or the picture cannot be read. */
export type PickPhoto = (options: PhotoOptions) => Promise<PhotoFile | null>
