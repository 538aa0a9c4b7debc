/*
 * What is read out as soon as it comes up. A browser knows it by the role; on Android the role only adds a word, and the
 * live region counts.
 */

/** For a mistake or a failure: it interrupts what is being read. */
export const ALERT = { role: 'alert', accessibilityLiveRegion: 'assertive' } as const;

/** For what has become of something: it waits for its turn. */
export const STATUS = { role: 'status', accessibilityLiveRegion: 'polite' } as const;
