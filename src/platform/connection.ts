import { getNetworkStateAsync, NetworkStateType } from 'expo-network';

/** Whether the phone is certain that it has no connection at all. That it has one promises nothing. */
export const isDisconnected = async (): Promise<boolean> => {
  try {
    return (await getNetworkStateAsync()).type === NetworkStateType.NONE;
  } catch {
    return false;
  }
};
