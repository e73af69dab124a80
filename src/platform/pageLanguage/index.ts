/** Only a page of the browser carries a language of its own. */
export const setPageLanguage = (_language: string) => {}
