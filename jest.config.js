/**
 * Runs the tests of `src` and `sandbox` on the Android preset. These packages are compiled by
 * Babel, while the rest of `node_modules` is left as it is. Names match as prefixes:
 * `react-native` covers `react-native-worklets` too.
 */
const passThrough = [
  '(jest-)?react-native',
  '@react-native(-community)?',
  'expo(nent)?',
  '@expo(nent)?/.*',
  '@expo-google-fonts/.*',
  'react-navigation',
  '@react-navigation/.*',
  '@gorhom/.*',
  '@noble/.*',
  '@sumsub/.*',
  'd3-shape',
  'd3-path',
  'singular-react-native',
  'uqr',
];

// `WORKERS=2` gives two workers; unset or empty, half the processor's cores are used.
module.exports = {
  preset: 'jest-expo/android',
  resolver: 'react-native-worklets/jest/resolver.js',
  transform: { '\\.m?[jt]sx?$': 'babel-jest' },
  transformIgnorePatterns: [`node_modules/(?!(${passThrough.join('|')}))`],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  setupFiles: ['react-native-gesture-handler/jestSetup', '<rootDir>/jest.setup.ts'],
  testMatch: ['<rootDir>/{src,sandbox}/**/*.test.{ts,tsx}'],
  testTimeout: 60_000,
  // The query cache and the session timer keep timers that outlive a test file.
  forceExit: true,
  maxWorkers: process.env.WORKERS ? Number(process.env.WORKERS) : '50%',
};
