import type { ReactNode } from 'react'
import { StyleSheet, useColorScheme, View } from 'react-native'
import { Sheet, type SheetProps } from '@/Components/Sheet/Sheet'
import { SheetButton, type SheetButtonProps } from '@/Components/Sheet/SheetButton'

interface InputSheetProps extends Pick<SheetProps, 'isVisible' | 'onRequestClose' | 'height'> {
  title: string
  /** side by side at the foot */
  buttons: [SheetButtonProps, SheetButtonProps]
  children: ReactNode
}

/** The sheet in which a comment, labels, photos or a step's extra information are entered: white, unless all is dark. */
export function InputSheet({ buttons, children, ...sheet }: InputSheetProps) {
  const isDark = useColorScheme() === 'dark'
  const footer = (
    <View style={styles.footer}>
      {buttons.map(({ onPress, ...button }, index) => (
        <View key={index} style={styles.half}>
          {/* A second tap can reach a sheet that still slides away: it must not hand its input over again. */}
          <SheetButton {...button} onPress={() => sheet.isVisible && onPress()} />
        </View>
      ))}
    </View>
  )
  return (
    <Sheet {...sheet} look={isDark ? 'token' : 'palette'} footer={footer}>
      <View style={styles.content}>{children}</View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 16, paddingVertical: 8, gap: 12 },
  footer: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingTop: 8 },
  half: { flex: 1 },
})
