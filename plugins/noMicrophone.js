/**
 * The image picker asks for the microphone, to film; the app only takes pictures. To block the permission
 * would also take it from the identity check, whose own manifest asks for what its steps need.
 */
module.exports = (config) => {
  const permissions = config.android.permissions?.filter(
    (name) => name !== 'android.permission.RECORD_AUDIO',
  );
  return { ...config, android: { ...config.android, permissions } };
};
