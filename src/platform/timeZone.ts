import { getCalendars } from 'expo-localization';

/** The name of the device's time zone, such as "Africa/Lagos"; empty when the device tells none. */
export const deviceTimeZone = (): string => {
  try {
    return getCalendars()[0].timeZone ?? '';
  } catch {
    return '';
  }
};
