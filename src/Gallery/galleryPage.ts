import type { ComponentType } from 'react'

/** The parts page of the browser build; other builds have none. */
export const GalleryPage: ComponentType | undefined = undefined
