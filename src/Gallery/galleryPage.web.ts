import { Gallery } from './Gallery'

/** Shows the shared parts in place of the app, at the address "/app/?gallery". */
export const GalleryPage = new URLSearchParams(location.search).has('gallery') ? Gallery : undefined
