module.exports = (api) => {
  api.cache(true)
  return {
    presets: ['babel-preset-expo'],
    // A route table's imports run when first used, so the start does not pay for screens that nobody has opened.
    overrides: [
      {
        test: (file) => /Screens[\\/]\w+[\\/]routes\.ts$/.test(file ?? ''),
        plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
      },
    ],
  }
}
