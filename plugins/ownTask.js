const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/** Another app that names this one as its task could otherwise lay a false sign-in over it. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults).$['android:taskAffinity'] = '';
    return mod;
  });
