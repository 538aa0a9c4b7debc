/** A browser counts as an emulator: it has no push service and no device id. */
export const isPhysicalDevice = false;

export const deviceFacts = () => ({
  androidId: null as string | null,
  buildId: null as string | null,
  internalBuildId: null as string | null,
  model: 'Browser' as string | null,
});
