import { presentAlert } from './alertDialog';

export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

export interface AlertRequest {
  title: string;
  message?: string;
  buttons: AlertButton[];
  /** Whether the back button or a tap beside the alert closes it. */
  cancelable: boolean;
}

const waiting: AlertRequest[] = [];
let isShowing = false;

const showNext = () => {
  const next = waiting.shift();
  isShowing = next !== undefined;
  if (next) presentAlert(next, showNext);
};

/**
 * Shows a modal alert. One raised while another is up waits for its turn: the phone would otherwise
 * replace the first, and with it the only way on.
 */
export const showAlert = (
  title: string,
  message?: string,
  buttons: AlertButton[] = [{ text: 'OK' }],
  { cancelable = true }: { cancelable?: boolean } = {},
) => {
  waiting.push({ title, message, buttons, cancelable });
  if (!isShowing) showNext();
};
