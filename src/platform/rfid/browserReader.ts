import { createPlayedReader } from './playedReader'

/** The one reader module of the browser build, shared with the barcode engines. */
export const browserReader = createPlayedReader([{ name: 'Pellumo R1', address: '00:1B:DC:0A:42:17', barcode: true }])
