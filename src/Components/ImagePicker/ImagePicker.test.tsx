import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { request } from '@/platform/permissions'
import { choosePhoto, takePhoto } from '@/platform/photoPicker'
import { toast } from '@/platform/toast'
import { renderScreen } from '@/testing/renderScreen'
import { ImagePicker } from './ImagePicker'

jest.mock('@/platform/permissions')
jest.mock('@/platform/photoPicker', () => ({ takePhoto: jest.fn(), choosePhoto: jest.fn() }))

test('a refused camera says so, and opens once it is allowed', async () => {
  const told = jest.spyOn(toast, 'error')
  jest.mocked(request).mockResolvedValueOnce('blocked').mockResolvedValueOnce('granted')
  renderScreen(<ImagePicker isOpen close={() => {}} imageCaptured={() => {}} />)
  fireEvent.press(screen.getByText('Use camera'))
  await waitFor(() => expect(told).toHaveBeenCalledWith('Camera permission required'))
  expect(takePhoto).not.toHaveBeenCalled()
  fireEvent.press(screen.getByText('Use camera'))
  await waitFor(() => expect(takePhoto).toHaveBeenCalled())
})

test('a picker that fails says so, and one that is cancelled does not', async () => {
  const told = jest.spyOn(toast, 'error').mockClear()
  jest.mocked(choosePhoto).mockResolvedValueOnce(null).mockRejectedValueOnce(new Error('Out of memory'))
  renderScreen(<ImagePicker isOpen close={() => {}} imageCaptured={() => {}} />)
  await act(async () => fireEvent.press(screen.getByText('Choose from the gallery')))
  expect(told).not.toHaveBeenCalled()
  await act(async () => fireEvent.press(screen.getByText('Choose from the gallery')))
  expect(told).toHaveBeenCalledWith('Something went wrong')
})
