import { getNetworkStateAsync, NetworkStateType } from 'expo-network';
import { Platform } from 'react-native';

/** Whether the phone is certain that it has no connection at all. That it has one promises nothing. */
export const isDisconnected = async (): Promise<boolean> => {
  try {
    const { type, isInternetReachable } = await getNetworkStateAsync();
    // Android 7 to 9 know no type for "none".
    const isOld = Number(Platform.Version) < 29;
    return (
      type === NetworkStateType.NONE || (isOld && type === NetworkStateType.UNKNOWN && !isInternetReachable)
    );
  } catch {
    return false;
  }
};
