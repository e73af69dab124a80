/** Loads font files by family name. Resolves also when one fails: texts then show in the system's own font. */
export type LoadFonts<File> = (fonts: Record<string, File>) => Promise<unknown>
