/*
 * Collects what the phone tells of itself; `deviceFacts` asks for the Android id at each call.
 */
import * as Application from 'expo-application';
import * as Device from 'expo-device';

export const isPhysicalDevice = Device.isDevice;

export const deviceFacts = () => ({
  androidId: Application.getAndroidId(),
  buildId: Device.osBuildId,
  internalBuildId: Device.osInternalBuildId,
  model: Device.modelName,
});
