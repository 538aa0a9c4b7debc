/*
 * What is read out as soon as it comes up. A browser knows it by the role; on Android the role only adds a word, and the
 * live region counts. Android also drops a view that only holds others, and the region with it, unless it is told not to.
 */

/** For a mistake or a failure: it interrupts what is being read. */
export const ALERT = { role: 'alert', accessibilityLiveRegion: 'assertive', collapsable: false } as const;

/** For what has become of something: it waits for its turn. */
export const STATUS = { role: 'status', accessibilityLiveRegion: 'polite', collapsable: false } as const;
