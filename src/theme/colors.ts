/**
 * Holds the light and the dark colour set and picks between them by scheme, putting in a brand
 * colour if there is one. Without a brand the shared constant itself is returned; with one, a copy
 * is built and remembered until another scheme or brand is asked for.
 */
export const LIGHT_COLORS = {
  BACKGROUND: '#f8f8f8',
  FOREGROUND: '#1f1f1f',
  CARD: '#fcfcfc',
  CARD_FOREGROUND: '#1f1f1f',
  POPOVER: '#fcfcfc',
  POPOVER_FOREGROUND: '#1f1f1f',
  PRIMARY: '#289cff',
  PRIMARY_FOREGROUND: '#ffffff',
  SECONDARY: '#041e4f',
  SECONDARY_FOREGROUND: '#dbdbdb',
  MUTED: '#eeeeee',
  MUTED_FOREGROUND: '#636363',
  ACCENT: '#e8e8e8',
  ACCENT_FOREGROUND: '#1f1f1f',
  DESTRUCTIVE: '#f55b5b',
  SUCCESS: '#16A34A',
  BORDER: '#d7d7d7',
  INPUT: '#d7d7d7',
  RING: '#2dbeff',
  INPUT_DISABLED: '#e5e5e5',
  CHART_1: '#63493f',
  CHART_2: '#ffdfb1',
  CHART_3: '#e8e8e8',
  CHART_4: '#ffe7c7',
  CHART_5: '#63493f',
  SIDEBAR: '#fcfcfc',
  SIDEBAR_FOREGROUND: '#242424',
  SIDEBAR_PRIMARY: '#353535',
  SIDEBAR_PRIMARY_FOREGROUND: '#fcfcfc',
  SIDEBAR_ACCENT: '#26c2fe',
  SIDEBAR_ACCENT_FOREGROUND: '#353535',
  SIDEBAR_BORDER: '#ebebeb',
  SIDEBAR_RING: '#289cff',
  Red_1: '#DE1818',
  warning: 'rgb(242, 201, 76)',
  NEUTRAL: '#474857',
}

/**
 * Taken from the light set, so a colour added there must be added to the dark one too, or that no
 * longer compiles.
 */
export type ThemeColors = Readonly<typeof LIGHT_COLORS>

export const DARK_COLORS: ThemeColors = {
  BACKGROUND: '#121212',
  FOREGROUND: '#eeeeee',
  CARD: '#181818',
  CARD_FOREGROUND: '#eeeeee',
  POPOVER: '#181818',
  POPOVER_FOREGROUND: '#eeeeee',
  PRIMARY: '#289cff',
  PRIMARY_FOREGROUND: '#ffffff',
  SECONDARY: '#3a3128',
  SECONDARY_FOREGROUND: '#fcdfc2',
  MUTED: '#222222',
  MUTED_FOREGROUND: '#b4b4b4',
  ACCENT: '#2b2b2b',
  ACCENT_FOREGROUND: '#eeeeee',
  DESTRUCTIVE: '#e55032',
  SUCCESS: '#16A34A',
  BORDER: '#211f1a',
  INPUT: '#484848',
  RING: '#fcdfc2',
  INPUT_DISABLED: '#2e2e33',
  CHART_1: '#fcdfc2',
  CHART_2: '#3a3128',
  CHART_3: '#2b2b2b',
  CHART_4: '#423930',
  CHART_5: '#fcdfc2',
  SIDEBAR: '#18181d',
  SIDEBAR_FOREGROUND: '#f5f5f5',
  SIDEBAR_PRIMARY: '#1d4eda',
  SIDEBAR_PRIMARY_FOREGROUND: '#ffffff',
  SIDEBAR_ACCENT: '#26262b',
  SIDEBAR_ACCENT_FOREGROUND: '#f5f5f5',
  SIDEBAR_BORDER: '#26262b',
  SIDEBAR_RING: '#d3d3db',
  Red_1: '#DE1818',
  warning: 'rgb(242, 201, 76)',
  NEUTRAL: '#474857',
}

/**
 * Room for one branded set only: two brands asked for in turn are built anew each time.
 */
let branded = { base: LIGHT_COLORS as ThemeColors, colors: LIGHT_COLORS as ThemeColors }

/**
 * The colour set of a scheme, with the tenant's brand colour in place of the primary one. Asked again, it gives the very
 * same record, so that all components share one style sheet.
 */
export function getThemeColors(scheme: string | null | undefined, brandColor?: string | null): ThemeColors {
  // Anything but exactly 'dark', null included, gives the light set.
  const base = scheme === 'dark' ? DARK_COLORS : LIGHT_COLORS
  if (!brandColor) return base
  // Both must match: '#8800aa' on dark and then on light differs in its base and is rebuilt from
  // the light set.
  if (branded.base !== base || branded.colors.PRIMARY !== brandColor) {
    // Spread into a new record, since writing to the base would recolour the shared constant.
    // Colours that merely equal the primary one, such as the light SIDEBAR_RING, keep their value.
    branded = { base, colors: { ...base, PRIMARY: brandColor } }
  }
  return branded.colors
}
