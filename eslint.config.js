/**
 * Lints the whole project and guards its layers: `platform` at the bottom, then `core`, then `ui`,
 * then the features, with `src/core/app` on top to tie them together. The feature folders are read
 * from the disk when the config loads, and the zones turn them into import bans. Further blocks
 * narrow what app code may take from libraries, and the last ones lift single rules for certain
 * files.
 */
const { readdirSync } = require('node:fs');
const { defineConfig, globalIgnores } = require('eslint/config');
const expo = require('eslint-config-expo/flat');

/**
 * Every other name in `src` counts as a feature, so a new shared folder has to be added here or
 * the layers below may not import it.
 */
const SHARED = ['core', 'platform', 'ui'];
/**
 * A folder `src/cards` would become `./src/cards` and fall under the zones with no edit here. The
 * path is relative, so ESLint has to be started from the project's root.
 */
const features = readdirSync('src')
  .filter((name) => !SHARED.includes(name))
  .map((name) => `./src/${name}`);

/** Nobody in `target` may import from `from`. */
const zone = (target, from, message) => ({ target, from, message });

// Where several blocks match a file, the later one wins for a rule, so the exceptions have to stay
// at the end. Turning off `no-restricted-imports` for the transport lifts the whole list there,
// not just the ban on axios. The zone for core leaves out `app`, which is how the start-up may
// import features. No zone parts one feature from another; between them only cycles are refused.
// In the patterns, `!expo-font` takes a package back out of `expo-*`, so it has to follow it.
module.exports = defineConfig([
  globalIgnores(['android', 'dist', 'build', 'node_modules', '.expo']),
  expo,
  {
    settings: { 'import/resolver': { typescript: { project: './tsconfig.json' } } },
    rules: {
      'import/no-cycle': ['error', { ignoreExternal: true }],
      'import/no-restricted-paths': [
        'error',
        {
          zones: [
            zone(
              './src/platform',
              ['./src/core', './src/ui', ...features],
              'platform knows nothing above it.',
            ),
            zone(
              './src/core/!(app)/**/*',
              ['./src/ui', './src/core/app', ...features],
              'core knows platform only.',
            ),
            zone('./src/ui', ['./src/core/app', ...features], 'ui knows core and platform only.'),
            zone(features, './src/core/app', 'What features need of the start-up lives in core or ui.'),
            zone('./src', ['./sandbox', './journeys', './bench'], 'The app knows nothing of its tools.'),
          ],
        },
      ],
      'react-hooks/exhaustive-deps': 'error',
    },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['src/platform/**', 'src/**/*.test.*'],
    rules: {
      'no-console': 'error',
      'no-restricted-syntax': [
        'error',
        {
          selector:
            'ObjectExpression:has(Property[value.value=/^Montserrat/]) > Property[key.name=fontWeight]',
          message: 'A Montserrat face is a weight by itself; with another one a phone draws the system face.',
        },
      ],
      'no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: 'react-native',
              importNames: ['Alert', 'BackHandler', 'Linking', 'Platform', 'Share', 'ToastAndroid'],
              message: 'Use src/platform: a browser lacks this.',
            },
            {
              name: 'react-native',
              importNames: ['Pressable', 'TouchableOpacity'],
              message: 'Use the one in src/platform, which waits while taps are held.',
            },
            {
              name: 'react-native',
              importNames: ['TextInput'],
              allowTypeImports: true,
              message: 'Use src/platform/TextField, which reads the digits of every script.',
            },
            {
              name: 'react-native',
              importNames: ['ActivityIndicator', 'Switch'],
              message: 'Use the one in src/platform: on a phone, screen readers hear its name.',
            },
            {
              name: '@expo/vector-icons/Ionicons',
              message: 'Use src/platform/Ionicons, which screen readers pass over.',
            },
            { name: 'axios', message: 'Requests go through an ApiClient.' },
          ],
          patterns: [
            {
              group: [
                'expo-*',
                '!expo-font',
                '!expo-linear-gradient',
                '@react-native-async-storage/*',
                'react-native-webview',
              ],
              message: 'Use src/platform, which also serves the browser.',
            },
          ],
        },
      ],
    },
  },
  { files: ['src/core/logging/**'], rules: { 'no-console': 'off' } },
  { files: ['journeys/**'], rules: { 'react-hooks/rules-of-hooks': 'off' } },
  { files: ['jest.setup.ts', '**/*.test.*'], rules: { '@typescript-eslint/no-require-imports': 'off' } },
  {
    files: ['src/core/http/transport.ts', 'src/core/testing/**'],
    rules: { 'no-restricted-imports': 'off' },
  },
]);
