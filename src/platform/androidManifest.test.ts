/*
 * Has Expo work out the Android manifest and checks the permissions and main activity in it, so a
 * library or setting that changes them fails here.
 */
import { execFileSync } from 'node:child_process';

interface Tag {
  $: Record<string, string>;
}

test('the app asks for no microphone, no other app can join its task, and larger texts close no form', () => {
  // Introspection applies the config plugins in memory and writes no native project.
  const config = execFileSync('npx', ['expo', 'config', '--type', 'introspect', '--json'], {
    encoding: 'utf8',
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  });
  const { manifest } = JSON.parse(config)._internal.modResults.android.manifest;
  const permissions = manifest['uses-permission'].map(({ $ }: Tag) => $['android:name']);
  expect(permissions).toContain('android.permission.INTERNET');
  expect(permissions).not.toContain('android.permission.RECORD_AUDIO');
  const [{ $: mainActivity }] = manifest.application[0].activity;
  expect(mainActivity).toMatchObject({ 'android:name': '.MainActivity', 'android:taskAffinity': '' });
  // Android hands the changes listed here to the running activity; for others it would start the
  // activity anew.
  expect(mainActivity['android:configChanges'].split('|')).toEqual(
    expect.arrayContaining(['orientation', 'fontScale', 'locale', 'layoutDirection']),
  );
});
