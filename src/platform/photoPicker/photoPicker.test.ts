/*
 * Runs the picker against mocks of three Expo packages that share two sets, the files on the
 * device and the pictures in memory, so that whatever a photo leaves behind can be counted. The
 * sets are not reset between tests: the second counts on the first to have emptied them.
 */
import { ImageManipulator } from 'expo-image-manipulator'
import { takePhoto } from '.'
import { clearPhotos } from './clearPhotos'

/** What lies on the device, and the pictures held in its memory. */
const mockFiles = new Set<string>()
/**
 * Jest moves `jest.mock` above the other code, and lets its factories use these variables because
 * their names begin with `mock`.
 */
const mockHeld = new Set<object>()

jest.mock('expo-file-system', () => {
  class Entry {
    uri: string
    constructor(...parts: (string | { uri: string })[]) {
      this.uri = parts.map((part) => (typeof part === 'string' ? part : part.uri)).join('/')
    }
    get inside() {
      // A folder is no entry of its own, just the beginning of the paths in it; a file finds
      // itself.
      return [...mockFiles].filter((file) => file.startsWith(this.uri))
    }
    get exists() {
      return !!this.inside.length
    }
    delete() {
      // After a large photo the picker's folder is already empty. Without its look at `exists`,
      // `clearPhotos` would fail there and never reach the second folder.
      if (!this.exists) throw new Error(`${this.uri} does not exist`)
      for (const file of this.inside) mockFiles.delete(file)
    }
  }
  return { File: Entry, Directory: Entry, Paths: { cache: new Entry('file:///cache') } }
})

jest.mock('expo-image-manipulator', () => {
  const hold = <Job extends object>(job: Job) => {
    const held = { ...job, release: () => mockHeld.delete(held) }
    mockHeld.add(held)
    return held
  }
  const saveAsync = async () => {
    mockFiles.add('file:///cache/ImageManipulator/small.jpg')
    return { uri: 'file:///cache/ImageManipulator/small.jpg' }
  }
  const manipulate = jest.fn(() => hold({ resize() {}, renderAsync: async () => hold({ saveAsync }) }))
  return { SaveFormat: { JPEG: 'jpeg' }, ImageManipulator: { manipulate } }
})

/** As the package on Android: one call at a time, a second is "cancelled", which makes it forget the first. */
const mockCamera = { isOpen: false, openings: 0, answer: async (): Promise<object> => ({ canceled: true }) }
jest.mock('expo-image-picker', () => ({
  async launchCameraAsync() {
    try {
      if (mockCamera.isOpen) return { canceled: true }
      mockCamera.isOpen = true
      mockCamera.openings++
      return await mockCamera.answer()
    } finally {
      // Also runs for the call that was turned away, which is why the one after it opens again.
      mockCamera.isOpen = false
    }
  },
}))

const original = 'file:///cache/ImagePicker/original.jpeg'
/**
 * 4000 is more than the 1024 allowed, so this photo goes through the manipulator and `door.jpeg`
 * becomes `door.jpg`.
 */
const take = async () => {
  mockFiles.add(original)
  return { canceled: false, assets: [{ uri: original, width: 4000, height: 3000, fileName: 'door.jpeg' }] }
}
const size = { maxSide: 1024 }

test('a large photo leaves only its smaller copy, until the next start', async () => {
  mockCamera.answer = take
  const copy = 'file:///cache/ImageManipulator/small.jpg'
  expect(await takePhoto(size)).toEqual({ uri: copy, type: 'image/jpeg', name: 'door.jpg' })
  expect([...mockFiles]).toEqual([copy])
  expect(mockHeld.size).toBe(0)
  clearPhotos()
  expect(mockFiles.size).toBe(0)
})

test('a photo that cannot be made smaller fails, and leaves nothing', async () => {
  mockCamera.answer = take
  const fail = async () => {
    throw new Error('Out of memory')
  }
  // The copied `release` still takes the job it was copied from out of `mockHeld`.
  const job = { ...ImageManipulator.manipulate(original), renderAsync: fail }
  jest.mocked(ImageManipulator.manipulate).mockReturnValueOnce(job as never)
  await expect(takePhoto(size)).rejects.toThrow('Out of memory')
  expect([mockFiles.size, mockHeld.size]).toEqual([0, 0])
})

test('a call that never ends does not take the next photo', async () => {
  mockCamera.answer = () => new Promise(() => {})
  // Runs as far as `answer` before it returns, so it gets the endless one, not its replacement on
  // the next line.
  void takePhoto(size)
  mockCamera.answer = take
  expect(await takePhoto(size)).toMatchObject({ name: 'door.jpg' })

  mockCamera.openings = 0
  mockCamera.answer = async () => ({ canceled: true })
  expect(await takePhoto(size)).toBeNull()
  // The call before this one ended, so "cancelled" is the user's own answer, and the camera must
  // not open a second time.
  expect(mockCamera.openings).toBe(1)
})
