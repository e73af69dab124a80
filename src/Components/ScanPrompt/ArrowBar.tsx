import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'

/** The arrow across a screen's foot, which goes on with what was scanned. Its spoken name is "next". */
export const ArrowBar = ({ onPress, disabled }: { onPress: () => void; disabled?: boolean }) => (
  <ScreenTitle withoutTitle buttons={[{ nextArrow: true, color: 'blue', onPress, disable: disabled }]} />
)
