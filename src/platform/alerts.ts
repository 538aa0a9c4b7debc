import { AppState } from 'react-native';
import { presentAlert } from './alertDialog';
import { HOLD_AFTER_WAIT_MS } from './heldTaps';

export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
  /** Whether it leads out of the account: it still does once the session has ended, and no last word follows. */
  isWayOut?: boolean;
}

export interface AlertRequest {
  title: string;
  message?: string;
  buttons: AlertButton[];
  /** Whether the back button or a tap beside the alert closes it. */
  cancelable: boolean;
}

/** The screen that an alert belongs to. */
export interface AlertOwner {
  /** The key of the screen's route, which tells it from other screens. */
  key?: string;
  isInFront: () => boolean;
  isClosed: () => boolean;
}

interface AlertOptions {
  cancelable?: boolean;
  /**
   * The screen that the alert is about: the alert waits until this screen is in front, and is dropped when it
   * has closed. An alert without one always shows.
   */
  owner?: AlertOwner;
  /**
   * Whether this is the last word: alerts that wait, or that are raised before it was answered, are dropped. The open
   * one can still be read, but only a way out still works.
   */
  isFinal?: boolean;
  /** Whether it tells how something ended: one in equal words is about something else, and is told as well. */
  isOutcome?: boolean;
}

interface QueuedAlert extends AlertRequest {
  owner?: AlertOwner;
  isFinal: boolean;
}

let queue: QueuedAlert[] = [];
let open: QueuedAlert | undefined;
/** A new object each time the open alert is given to the phone; answers to an earlier showing count no more. */
let handover = {};

const end = (button: AlertButton | undefined) => {
  // Its screen may be gone, or its session has ended: then it leads only to the last word, which waits behind it.
  const isOver = open?.owner?.isClosed() || (!button?.isWayOut && queue.some(({ isFinal }) => isFinal));
  open = undefined;
  try {
    if (!isOver) button?.onPress?.();
  } catch (failure) {
    console.error('The button of an alert failed', failure instanceof Error ? failure.name : '');
  }
  showNextAlert();
};

const handOver = (alert: AlertRequest) => {
  const mine = (handover = {});
  const shownAt = Date.now();
  presentAlert(alert, (button) => {
    if (mine !== handover) return;
    // The next tap of somebody who has waited lands beside the alert that just came, and was not meant for it.
    if (!button && Date.now() - shownAt < HOLD_AFTER_WAIT_MS) handOver(alert);
    else end(button);
  });
};

/**
 * Shows the first alert whose screen is in front. To be called whenever another screen has come to the front.
 */
export const showNextAlert = () => {
  queue = queue.filter(({ owner }) => !owner?.isClosed());
  // The phone drops an alert that is raised while the app is not in front, and tells nobody.
  if (open || AppState.currentState === 'background') return;
  open = queue.find(({ owner }) => owner?.isInFront() ?? true);
  if (!open) return;
  queue = queue.filter((alert) => alert !== open);
  handOver(open);
};

AppState.addEventListener('change', (state) => {
  if (state !== 'active') return;
  // Nobody can tell whether the phone still shows the open alert, so it is shown again.
  if (open) handOver(open);
  else showNextAlert();
});

/**
 * Drops all alerts, for they are about a session that the person is leaving. The open one may stay in sight until the
 * next takes its place, but its buttons do nothing any more. Only an open last word stands: it leads to the sign-in.
 */
export const dropAlerts = () => {
  queue = [];
  if (open?.isFinal) return;
  open = undefined;
  handover = {};
};

/**
 * Shows a modal alert. One raised while another is up waits for its turn: the phone would otherwise replace
 * the first, and with it the only way on. What follows a request goes through `useScreen` instead.
 */
export const showAlert = (
  title: string,
  message?: string,
  buttons: AlertButton[] = [{ text: 'OK' }],
  { cancelable = true, owner, isFinal = false, isOutcome = false }: AlertOptions = {},
) => {
  if (open?.isFinal || queue.some((alert) => alert.isFinal)) return;
  if (isFinal) queue = [];
  // Two taps in one moment ask one question.
  const isAsked = (alert: QueuedAlert | undefined) =>
    alert?.title === title && alert.message === message && alert.owner?.key === owner?.key;
  if (!isOutcome && (isAsked(open) || queue.some(isAsked))) return;
  queue.push({ title, message, buttons, cancelable, owner, isFinal });
  showNextAlert();
};
