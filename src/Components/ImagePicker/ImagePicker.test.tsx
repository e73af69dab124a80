/*
 * Checks that the photo sheet recovers from a refused permission and from a failing picker. Both
 * tests press the same option twice, with the first answer bad and the second good, so they also
 * prove that the lock in usePhotoPicker is released after a failure.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { request } from '@/platform/permissions'
import { choosePhoto, takePhoto } from '@/platform/photoPicker'
import { toast } from '@/platform/toast'
import { renderScreen } from '@/testing/renderScreen'
import { ImagePicker } from './ImagePicker'

jest.mock('@/platform/permissions')
// usePhotoPicker compares the function it is given with takePhoto to decide whether to ask for the
// camera, so the two mocks must be separate functions.
jest.mock('@/platform/photoPicker', () => ({ takePhoto: jest.fn(), choosePhoto: jest.fn() }))

test('a refused camera says so, and opens once it is allowed', async () => {
  const told = jest.spyOn(toast, 'error')
  // The answers are used up in order: "blocked" for the first press, "granted" for the second.
  jest.mocked(request).mockResolvedValueOnce('blocked').mockResolvedValueOnce('granted')
  renderScreen(<ImagePicker isOpen close={() => {}} imageCaptured={() => {}} />)
  fireEvent.press(screen.getByText('Use camera'))
  await waitFor(() => expect(told).toHaveBeenCalledWith('Camera permission required'))
  expect(takePhoto).not.toHaveBeenCalled()
  fireEvent.press(screen.getByText('Use camera'))
  await waitFor(() => expect(takePhoto).toHaveBeenCalled())
})

test('a picker that fails says so, and opens again', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  // Drops any calls the spy kept from the test before, so that the check below sees this test's
  // message.
  const told = jest.spyOn(toast, 'error').mockClear()
  const imageCaptured = jest.fn()
  const photo = { uri: 'p', type: 'image/png', name: 'p' }
  jest.mocked(choosePhoto).mockRejectedValueOnce(new Error('Out of memory')).mockResolvedValueOnce(photo)
  renderScreen(<ImagePicker isOpen close={() => {}} imageCaptured={imageCaptured} />)
  await act(async () => fireEvent.press(screen.getByText('Choose from the gallery')))
  expect(told).toHaveBeenCalledWith('Something went wrong')
  await act(async () => fireEvent.press(screen.getByText('Choose from the gallery')))
  // Comparing the whole call list shows that the failed try handed over nothing and the second
  // exactly one photo.
  expect(imageCaptured.mock.calls).toEqual([[photo]])
})
