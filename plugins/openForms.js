const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/**
 * What React Native follows by itself. Not "density": the texts on the screen would keep their old size, and where the
 * new one is smaller, an amount could lose its last digits.
 */
const FOLLOWED = ['fontScale', 'locale', 'layoutDirection'];

/** Android closes all screens, and with them an open form, after each change that the app does not claim to follow. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const { $ } = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    const changes = new Set([...$['android:configChanges'].split('|'), ...FOLLOWED]);
    $['android:configChanges'] = [...changes].join('|');
    return mod;
  });
