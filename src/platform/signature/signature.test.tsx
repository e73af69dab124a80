import { fireEvent, render, screen } from '@testing-library/react-native'
import { Path } from 'react-native-svg'
import { SignatureCanvas } from '.'

test('a stroke that runs over the edge of the pad does not jump back into it', () => {
  render(<SignatureCanvas accessibilityLabel="pad" onOK={() => {}} />)
  const pad = screen.getByLabelText('pad')
  fireEvent(pad, 'responderGrant', { nativeEvent: { pageX: 70, pageY: 490, locationX: 50, locationY: 190 } })
  // The finger is now over a button below the pad, and Android gives the location within that button.
  fireEvent(pad, 'responderMove', { nativeEvent: { pageX: 80, pageY: 520, locationX: 12, locationY: 4 } })
  expect(screen.UNSAFE_getByType(Path).props.d).toMatch(/^M50.0 190.0.*L60.0 220.0$/)
})
