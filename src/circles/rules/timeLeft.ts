const SECOND_MS = 1000;
const MINUTE_MS = 60_000;

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** The time until a moment as it is shown and as it is spoken, which counts begun minutes. */
export const timeLeft = (to: number, now: number) => {
  const left = Math.max(0, to - now);
  const seconds = Math.floor(left / SECOND_MS);
  const minutes = Math.ceil(left / MINUTE_MS);
  const parts = [Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60), seconds % 60];
  return {
    shown: parts.map(twoDigits).join(':'),
    spoken: `${Math.floor(minutes / 60)} hours ${minutes % 60} minutes`,
  };
};
