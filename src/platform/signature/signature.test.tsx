/*
 * Tests the native signature pad: where strokes land, and whether a signature still arrives when
 * something happens while it is being packed. `saveAsJpeg` is mocked, so no picture is made and
 * the test itself decides when packing ends.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { createRef } from 'react'
import Svg, { Path } from 'react-native-svg'
import { saveAsJpeg } from '../photoPicker/saveAsJpeg'
import { SignatureCanvas } from '.'
import type { SignatureCanvasHandle } from './types'

jest.mock('../photoPicker/saveAsJpeg', () => ({ saveAsJpeg: jest.fn(), deleteFile: jest.fn() }))

test('a stroke that runs over the edge of the pad does not jump back into it', () => {
  render(<SignatureCanvas accessibilityLabel="pad" onOK={() => {}} />)
  const pad = screen.getByLabelText('pad')
  fireEvent(pad, 'responderGrant', { nativeEvent: { pageX: 70, pageY: 490, locationX: 50, locationY: 190 } })
  // The finger is now over a button below the pad, and Android gives the location within that button.
  fireEvent(pad, 'responderMove', { nativeEvent: { pageX: 80, pageY: 520, locationX: 12, locationY: 4 } })
  // The first touch puts the pad's corner at 70 - 50 = 20 and 490 - 190 = 300. The move then lands
  // at 80 - 20 = 60 and 520 - 300 = 220, whatever location it gives.
  expect(screen.UNSAFE_getByType(Path).props.d).toMatch(/^M50.0 190.0.*L60.0 220.0$/)
})

test.each([
  ['arrives', 1, () => {}],
  ['does not arrive once the pad was cleared', 0, (pad: SignatureCanvasHandle) => pad.clearSignature()],
  ['does not arrive once the screen was left', 0, () => screen.unmount()],
])('a signature that is being packed %s', async (_case, count, meanwhile) => {
  let finish!: (saved: object) => void
  // Stays pending until `finish` is called, which leaves time for `meanwhile` to clear or unmount
  // the pad.
  jest.mocked(saveAsJpeg).mockReturnValueOnce(new Promise((resolve) => (finish = resolve as typeof finish)))
  const pad = createRef<SignatureCanvasHandle>()
  const onOK = jest.fn()
  render(<SignatureCanvas ref={pad} accessibilityLabel="pad" onOK={onOK} />)
  const at = { pageX: 70, pageY: 490, locationX: 50, locationY: 190 }
  // Without a stroke `readSignature` would do nothing, and the rows that expect no call would
  // prove nothing.
  fireEvent(screen.getByLabelText('pad'), 'responderGrant', { nativeEvent: at })
  // Replaces the drawing's export with one that answers at once, so that packing has begun when
  // `readSignature` returns.
  screen.UNSAFE_getByType(Svg).instance.toDataURL = (take: (png: string) => void) => take('PNG')
  pad.current!.readSignature()
  act(() => meanwhile(pad.current!))
  await act(async () => finish({ uri: 'file:///a.jpg', base64: 'JPEG' }))
  // A count of 0 makes an empty list, which means that `onOK` was not called.
  expect(onOK.mock.calls).toEqual(Array(count).fill(['data:image/jpeg;base64,JPEG']))
})
