/** Shows the shared parts in place of the app, at the address "/app/?gallery". No other start runs their code. */
export const GalleryPage = new URLSearchParams(location.search).has('gallery')
  ? (require('./Gallery') as typeof import('./Gallery')).Gallery
  : undefined
