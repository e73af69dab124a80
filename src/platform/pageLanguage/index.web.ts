/** Tells screen readers, hyphenation and the browser's translator which language the app speaks. */
export const setPageLanguage = (language: string) => {
  document.documentElement.lang = language
}
