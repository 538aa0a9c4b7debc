import { BackHandler } from 'react-native';

/** Listens to the hardware back button. The newest listener is asked first; true ends the press there. */
export const onBackPress = (listener: () => boolean) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
};

export const leaveApp = () => BackHandler.exitApp();

/** On the phone the navigator listens to the back button by itself. */
export const listenForNavigator = (_goBack: () => boolean) => () => undefined;
