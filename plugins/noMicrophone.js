const { withAndroidManifest } = require('expo/config-plugins');

const MICROPHONE = 'android.permission.RECORD_AUDIO';

/**
 * The image picker asks for the microphone, to film; the app only takes pictures. To block the permission
 * would also take it from the identity check, whose own manifest asks for what its steps need.
 */
module.exports = (config) => {
  const permissions = config.android.permissions?.filter((name) => name !== MICROPHONE);
  const asking = { ...config, android: { ...config.android, permissions } };
  // A project that was generated before may still ask for it.
  return withAndroidManifest(asking, (mod) => {
    const { manifest } = mod.modResults;
    manifest['uses-permission'] = manifest['uses-permission']?.filter(
      ({ $ }) => $['android:name'] !== MICROPHONE,
    );
    return mod;
  });
};
