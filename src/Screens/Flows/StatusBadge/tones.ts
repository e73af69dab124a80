/** A status's tinted ground, and the colour of what stands on it. */
export const TONES = {
  info: { ground: 'rgba(2,132,199,0.1)', color: '#0284c7' },
  warning: { ground: 'rgba(227,146,25,0.1)', color: '#D97706' },
  success: { ground: 'rgba(22,163,74,0.1)', color: '#16a34a' },
  neutral: { ground: 'rgba(71,72,87,0.1)', color: '#474857' },
}
