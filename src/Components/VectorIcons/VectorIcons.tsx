/*
 * Icons drawn as SVG paths, each filled with `color`. The remaining props are spread after the
 * default width, height and view box, so a caller can override these; a new width and height scale
 * the drawing, because the view box stays.
 */
import Svg, { Path, type SvgProps } from 'react-native-svg'
import { NamedColors } from '@/theme'

export const CircleCheckIcon = ({ color = '#ff8720', ...rest }: SvgProps & { color?: string }) => (
  <Svg width={21} height={21} viewBox="0 0 21 21" {...rest}>
    <Path
      d="M19.9 9.61A10 10 0 1 1 14.69 2.17L13.76 3.94A8 8 0 1 0 17.92 9.89zM5.3 9.9 6.8 8.4 10 11.6 19.5 2.1 21 3.6 10 14.6z"
      fill={color}
    />
  </Svg>
)

/**
 * With `bordered`, the cloth turns black and both parts get an outline in `color`; without it,
 * pole and cloth are plain `color` and have no outline.
 */
export const FlagIcon = ({
  color = 'red',
  bordered = false,
  ...rest
}: SvgProps & { color?: string; bordered?: boolean }) => (
  <Svg width={17.012} height={17.047} viewBox="0 0 17.012 17.047" {...rest}>
    <Path d="M0 1.2 1.5.7 6 16.6 4.5 17.05z" fill={color} stroke={bordered ? color : undefined} />
    <Path
      d="M3 1.2C7-.9 9.5 3.4 17.01 1.9 13.9 4.7 13.9 7.1 15.8 9.9 10.5 11.1 8.9 7.3 5.4 9.7z"
      fill={bordered ? 'black' : color}
      stroke={bordered ? color : undefined}
    />
  </Svg>
)

/**
 * White unless told otherwise, so it needs a darker ground to be seen.
 */
export const OrderInProgressIcon = ({ color = NamedColors.white, ...rest }: SvgProps & { color?: string }) => (
  <Svg width={21.342} height={22.846} viewBox="0 0 21.342 22.846" {...rest}>
    <Path
      d="M5.1 6.4H7A6 6 0 0 0 19 6.4H21.34L19.5 14.3A1.6 1.6 0 0 1 17.9 15.5H8.6A1.6 1.6 0 0 1 7 14.2L4.2 2H0V0H4.6A1.2 1.2 0 0 1 5.8.95L7 6.4zM7.2 16.6H19V18.4H7.2z"
      fill={color}
    />
    <Path
      d="M8.9 19.2a1.82 1.82 0 1 1 0 3.64 1.82 1.82 0 0 1 0-3.64zM17.4 19.2a1.82 1.82 0 1 1 0 3.64 1.82 1.82 0 0 1 0-3.64z"
      fill={color}
    />
    <Path
      d="M9.31 5.55A3.75 3.75 0 0 1 15.41 3.33L14.57 4.32A2.45 2.45 0 0 0 10.59 5.77zM13.87 5.17 16.12 2.48 16.13 5.53zM16.69 6.85A3.75 3.75 0 0 1 10.59 9.07L11.43 8.08A2.45 2.45 0 0 0 15.41 6.63zM12.13 7.23 9.88 9.92 9.87 6.87z"
      fill={color}
    />
  </Svg>
)

/**
 * `size` sets both sides, though a `width` or `height` among the other props wins. The even-odd
 * rule leaves the inner outline open: 2 to 22 less 4 to 20 is a frame 2 units thick.
 */
export const RFIDIcon = ({ color = '#323232', size = 24, ...rest }: SvgProps & { color?: string; size?: number }) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" {...rest}>
    <Path d="M2 2h20v20H2zM4 4v16h16V4z" fill={color} fillRule="evenodd" />
    <Path d="M6.5 6.5h11v11h-11zM8 8v8h8V8h-3.25v2.15a2 2 0 1 1-1.5 0V8z" fill={color} fillRule="evenodd" />
  </Svg>
)
