import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, scale } from '@/theme'

interface ChoiceRowProps {
  /** a line without a value is left out */
  lines: [label: string, value?: string][]
  /** marks the row as a place's */
  isLocation?: boolean
  onClear?: () => void
  /** stands at the right */
  children?: ReactNode
}

/** An orange row at the top that says what was chosen: the location, the kit, the mode. */
export function ChoiceRow({ lines, isLocation, onClear, children }: ChoiceRowProps) {
  const nameAction = useActionName()
  return (
    <ScanStepParts.HeaderRow style={styles.row}>
      {isLocation && <ScanStepParts.DispatchIcon />}
      <View style={styles.lines}>
        {lines.map(
          ([label, value]) =>
            !!value && (
              <ScanStepParts.HeaderTitle key={label} style={styles.line}>
                {label}
                <ScanStepParts.HeaderTitleValue>{value}</ScanStepParts.HeaderTitleValue>
              </ScanStepParts.HeaderTitle>
            ),
        )}
      </View>
      {children}
      {onClear && (
        <ScanStepParts.CloseButton accessibilityLabel={nameAction('clear', lines[0]?.join(''))} onPress={onClear}>
          <ScanStepParts.CloseIcon />
        </ScanStepParts.CloseButton>
      )}
    </ScanStepParts.HeaderRow>
  )
}

const styles = StyleSheet.create({
  row: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: NamedColors.white },
  lines: { flex: 1, paddingVertical: scale(4) },
  line: { flex: undefined },
})
