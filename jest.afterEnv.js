// The app survives many an error of its storage. On a device, these faults would have cost the user's work.
globalThis.storageFaults = []
afterEach(() => {
  const faults = globalThis.storageFaults.splice(0)
  if (faults.length) throw new Error(faults.join('\n'))
})
