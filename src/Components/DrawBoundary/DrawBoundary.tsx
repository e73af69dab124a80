import { Children, Component, type FunctionComponent, type ReactNode } from 'react'
import { crashlyticsRecordError } from '@/platform/crashReport/diagnosticLog'
import { DrawFailure, type DrawFailureProps } from './DrawFailure'

interface DrawBoundaryProps extends Pick<DrawFailureProps, 'keepsWork' | 'isWholeApp'> {
  /** for one of many small things, in place of the sentence */
  fallback?: ReactNode
  children: ReactNode
}

/** What fails to draw is reported, and a sentence takes its place. Without this the whole app would go white. */
export class DrawBoundary extends Component<DrawBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  override componentDidCatch(error: unknown) {
    crashlyticsRecordError(error, '[draw]')
  }

  override render() {
    const { children, fallback, ...rest } = this.props
    if (!this.state.hasFailed) return children
    return fallback ?? <DrawFailure {...rest} onRetry={() => this.setState({ hasFailed: false })} />
  }
}

/** Each of the parts fails for itself: where a list of scans cannot be drawn, the button that books it still works. */
export const DrawParts = ({ children }: { children: ReactNode }) =>
  Children.map(children, (part) => part && <DrawBoundary keepsWork>{part}</DrawBoundary>)

/** A list of scans is state of the screen. Called as the function that it is, the screen outlives what it draws. */
const ScreenOutline = <Props extends object>({ screen, props }: { screen: FunctionComponent<Props>; props: Props }) => (
  <DrawBoundary keepsWork>{screen(props) as ReactNode}</DrawBoundary>
)

/** The screen, which may now fail without taking the app with it. */
export const withDrawBoundary =
  <Props extends object>(screen: FunctionComponent<Props>) =>
  (props: Props) => (
    <DrawBoundary>
      <ScreenOutline screen={screen} props={props} />
    </DrawBoundary>
  )
