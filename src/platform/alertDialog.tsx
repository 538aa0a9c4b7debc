import { Alert } from 'react-native';
import type { AlertButton, AlertRequest } from './alerts';

/** Shows one alert in the place of any other. `onEnd` follows with the pressed button, or with none. */
export const presentAlert = (
  { title, message, buttons, cancelable }: AlertRequest,
  onEnd: (button?: AlertButton) => void,
) => {
  Alert.alert(
    title,
    message,
    buttons.map((button) => ({ ...button, onPress: () => onEnd(button) })),
    { cancelable, onDismiss: () => onEnd() },
  );
};

/** The phone draws its alerts itself. */
export const AlertHost = () => null;
