export function DataSyncScreen() {
  return null
}
