import { type ComponentType, createElement } from 'react'
import { StyleSheet, View } from 'react-native'
import type { StyledTextProps } from '@/Components/StyledText/StyledText'

const STEP_MARK = / \(\d\/\d\)$/

interface TitleLineProps extends StyledTextProps {
  /** the component that draws the text */
  as: ComponentType<StyledTextProps>
}

/** A title on one line. However long it is, the number of its step, such as "(1/3)", stays in view. */
export function TitleLine({ as, children, role, style, ...look }: TitleLineProps) {
  const line = { numberOfLines: 1, adjustsFontSizeToFit: true, ...look }
  const mark = typeof children === 'string' && STEP_MARK.exec(children)
  if (!mark) return createElement(as, { ...line, role, style }, children)
  return (
    <View role={role} accessible accessibilityLabel={mark.input} style={styles.line}>
      {createElement(as, { ...line, style: [style, styles.title] }, mark.input.slice(0, mark.index))}
      {/* A browser drops a plain blank at the start of a line. */}
      {createElement(as, { ...look, numberOfLines: 1, style: [style, styles.mark] }, mark[0].replace(' ', '\u00a0'))}
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'baseline', flexShrink: 1 },
  title: { flexShrink: 1 },
  mark: { flexShrink: 0 },
})
