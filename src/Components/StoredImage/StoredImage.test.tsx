import { render, screen } from '@testing-library/react-native'
import { StoredImage } from './StoredImage'

// The preset's stand-in would hide what the image view really hands to Android.
jest.mock('react-native/Libraries/Image/Image', () => jest.requireActual('react-native/Libraries/Image/Image.android'))

test("the bearer header reaches Android's image view", async () => {
  render(<StoredImage path="a.jpg" baseUrl="https://stock.example/" authToken="T" accessibilityLabel="photo" />)
  expect((await screen.findByLabelText('photo')).props.headers).toEqual({ authorization: 'Bearer T' })
})
