import type { ReactNode, Ref } from 'react'
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native'
import { actionMessages, globalIntl } from '@/i18n'

// Android tells a screen reader what a spinner is; in a page it is a progress bar without a name.
const spinner = ActivityIndicator as unknown as {
  render: (props: ActivityIndicatorProps, ref: Ref<unknown>) => ReactNode
}
const { render } = spinner
spinner.render = (props, ref) =>
  render({ accessibilityLabel: globalIntl.formatMessage(actionMessages.busy), ...props }, ref)
