declare module '*.wasm' {
  const url: string
  export default url
}
declare module '*.ttf' {
  const asset: number
  export default asset
}
declare module '*.png' {
  const asset: number
  export default asset
}
declare module '*.jpg' {
  const asset: number
  export default asset
}
declare module 'expo-sqlite/web/worker' // metro.config.js finds it
