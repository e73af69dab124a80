module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web')
  return {
    // On a device, animations run in a second engine, which gets their code as text. The browser needs no such copy.
    presets: [['babel-preset-expo', { web: { reanimated: false } }]],
    plugins: isWeb ? [['react-native-worklets/plugin', { omitNativeOnlyData: true }]] : [],
    // A route table's imports run when first used, so the start does not pay for screens that nobody has opened.
    overrides: [
      {
        test: (file) => /Screens[\\/]\w+[\\/]routes\.ts$/.test(file ?? ''),
        plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
      },
    ],
  }
}
