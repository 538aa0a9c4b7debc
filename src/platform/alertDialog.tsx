import { Alert } from 'react-native';
import type { AlertRequest } from './alerts';

/** Shows one alert; `onGone` follows once, however it ends. */
export const presentAlert = ({ title, message, buttons, cancelable }: AlertRequest, onGone: () => void) => {
  Alert.alert(
    title,
    message,
    buttons.map((button) => ({
      ...button,
      onPress: () => {
        button.onPress?.();
        onGone();
      },
    })),
    { cancelable, onDismiss: onGone },
  );
};

/** The phone draws its alerts itself. */
export const AlertHost = () => null;
