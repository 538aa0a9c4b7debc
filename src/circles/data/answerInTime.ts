import { AppState } from 'react-native';

const PATIENCE_MS = 10_000;

/**
 * Fails when Snapchat's kit has not answered after a while: it may never do so, when the person turns back
 * halfway for instance. Time spent in Snapchat does not count.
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
