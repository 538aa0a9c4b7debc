const { withAndroidManifest } = require('expo/config-plugins');

const MAIL = {
  action: [{ $: { 'android:name': 'android.intent.action.SENDTO' } }],
  data: [{ $: { 'android:scheme': 'mailto' } }],
};

/** Android tells an app of others only what its manifest asks for: here, whether a mail app is there. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const { manifest } = mod.modResults;
    const [queries] = (manifest.queries ??= [{}]);
    queries.intent = [...(queries.intent ?? []), MAIL];
    return mod;
  });
