import type { PhotoFile } from '@/constants'

/** Neither side of the photo is longer than `maxSide` pixels. */
export type PhotoOptions = { maxSide: number }

/** Answers null when nothing was taken: cancelled, refused or failed. */
export type PickPhoto = (options: PhotoOptions) => Promise<PhotoFile | null>
