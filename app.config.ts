import type { ExpoConfig } from 'expo/config';
import { version } from './package.json';
import { readSettings, readUpdates } from './app.settings';

const pushProjectId = process.env.PUSH_PROJECT_ID;

/** Stores take a build only with a higher number than the last. Each part of the version has to stay below 1000. */
const versionCode = version.split('.').reduce((code, part) => code * 1000 + Number(part), 0);

const config: ExpoConfig = {
  name: 'QuimbelSarnix',
  slug: 'quimbelsarnix',
  scheme: 'quimbelsarnix',
  version,
  platforms: ['android', 'web'],
  orientation: 'portrait',
  icon: './assets/images/app/icon.png',
  runtimeVersion: { policy: 'appVersion' },
  updates: readUpdates(),
  experiments: { reactCompiler: true },
  android: {
    package: 'com.quimbelsarnix.app',
    versionCode,
    adaptiveIcon: {
      foregroundImage: './assets/images/app/icon-foreground.png',
      backgroundColor: '#4c3f84',
    },
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
    // Asked for by the templates of native modules; the app draws over no other app.
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/images/app/icon.png' },
  plugins: [
    'expo-secure-store',
    'expo-font',
    'expo-updates',
    // Its screens are laid out from left to right, whatever the phone's language.
    ['expo-localization', { supportsRTL: false }],
    'expo-web-browser',
    ['expo-local-authentication', { faceIDPermission: false }],
    ['expo-notifications', { icon: './assets/images/app/notification.png', color: '#4c3f84' }],
    [
      'expo-splash-screen',
      { image: './assets/images/app/splash.png', imageWidth: 220, backgroundColor: '#4c3f84' },
    ],
    ['expo-image-picker', { photosPermission: false }],
    [
      'expo-build-properties',
      {
        android: {
          minSdkVersion: 24,
          // The manifest of debug builds allows it again, for the local sandbox.
          usesCleartextTraffic: false,
          extraMavenRepos: ['https://maven.sumsub.com/repository/maven-public/'],
        },
      },
    ],
    'singular-react-native',
    './plugins/mailApps',
    './plugins/lightTheme',
    './plugins/noMicrophone',
    './plugins/ownTask',
    './plugins/openForms',
  ],
  extra: {
    ...readSettings(),
    // The bundler would take `src/app` for the routes of a router that this app does not have.
    router: { root: 'no-router' },
    ...(pushProjectId ? { eas: { projectId: pushProjectId } } : {}),
  },
};

export default config;
