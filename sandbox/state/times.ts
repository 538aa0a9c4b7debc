const HOUR_MS = 3_600_000;

/** The time some hours before now, as the back ends write it. */
export const hoursAgo = (hours: number) => new Date(Date.now() - hours * HOUR_MS).toISOString();
export const daysAgo = (days: number) => hoursAgo(24 * days);
