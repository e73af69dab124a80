import { KitScreen } from './KitScreen'

/** Shows the shared parts in place of the app, at the address "/app/?kit". */
export const KitPage = new URLSearchParams(location.search).has('kit') ? KitScreen : undefined
