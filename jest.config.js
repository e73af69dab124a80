module.exports = {
  preset: 'jest-expo/android',
  roots: ['<rootDir>/src', '<rootDir>/sandbox', '<rootDir>/soak', '<rootDir>/scripts'],
  setupFiles: ['react-native-gesture-handler/jestSetup', './jest.setup.js'],
  setupFilesAfterEnv: ['./jest.afterEnv.js'],
  // In a fresh clone the first test that draws a screen also waits for the toolkit's modules to be compiled.
  testTimeout: 120_000,
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  transformIgnorePatterns: [
    '/node_modules/(?!(react-native|@react-native|expo|@expo|@react-navigation|standard-navigation|react-intl|@formatjs|intl-messageformat|@sentry|@gorhom|@shopify|epc-tds|lucide-static|react-redux|@reduxjs|redux|reselect|immer))',
    '/node_modules/react-native-reanimated/plugin/',
    '/node_modules/@react-native/babel-preset/',
  ],
}
