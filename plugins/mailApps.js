const { withAndroidManifest } = require('expo/config-plugins');

// Those that the "Check Your Email" sheet looks for.
const SCHEMES = ['googlegmail', 'ms-outlook', 'ymail', 'readdle-spark', 'message'];

const served = (action, scheme) => ({
  action: [{ $: { 'android:name': `android.intent.action.${action}` } }],
  data: [{ $: { 'android:scheme': scheme } }],
});

/** Android tells an app of others only what its manifest asks for: here, which mail apps are there. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const { manifest } = mod.modResults;
    const [queries] = (manifest.queries ??= [{}]);
    queries.intent = [
      ...(queries.intent ?? []),
      served('SENDTO', 'mailto'),
      ...SCHEMES.map((scheme) => served('VIEW', scheme)),
    ];
    return mod;
  });
