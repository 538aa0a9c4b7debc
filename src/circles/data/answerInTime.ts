import { AppState } from 'react-native';

const PATIENCE_MS = 10_000;

/**
 * Snapchat's kit may never answer, when somebody turns back halfway for instance. They can be gone to Snapchat
 * for any time, but nobody waits here for longer than this.
 */
export const answerInTime = <Value>(answer: Promise<Value>): Promise<Value> => {
  let stopWaiting = () => undefined as void;
  const silence = new Promise<never>((_resolve, reject) => {
    const giveUp = () => reject(new Error("Snapchat hasn't answered. Try again."));
    let timer = setTimeout(giveUp, PATIENCE_MS);
    const subscription = AppState.addEventListener('change', (state) => {
      clearTimeout(timer);
      if (state === 'active') timer = setTimeout(giveUp, PATIENCE_MS);
    });
    stopWaiting = () => {
      clearTimeout(timer);
      subscription.remove();
    };
  });
  return Promise.race([answer, silence]).finally(() => stopWaiting());
};
