const ADULT = 18;
const OLDEST = 120;

// Birth dates are dates of the calendar: always at local midnight, never in UTC.
export const readDate = (text: string): Date | undefined => {
  const parts = /^(\d{4})-(\d{2})-(\d{2})$/.exec(text)?.slice(1).map(Number);
  if (!parts) return undefined;
  const [year, month, day] = parts as [number, number, number];
  const date = new Date(year, month - 1, day);
  // `Date` takes a year below 100 for one of the 20th century.
  const isReal = date.getFullYear() === year && date.getMonth() === month - 1 && date.getDate() === day;
  return isReal ? date : undefined;
};

/** Whole years since a date; none for a text that is no date, or one still to come. */
export const ageFrom = (text: string, now = new Date()): number | undefined => {
  const birth = readDate(text);
  if (!birth || birth > now) return undefined;
  const hadBirthday =
    now.getMonth() > birth.getMonth() ||
    (now.getMonth() === birth.getMonth() && now.getDate() >= birth.getDate());
  return now.getFullYear() - birth.getFullYear() - (hadBirthday ? 0 : 1);
};

export const dobError = (text: string, now = new Date()): string | undefined => {
  const age = ageFrom(text, now);
  if (age === undefined || age > OLDEST) return 'Enter a valid date of birth.';
  return age < ADULT ? 'You must be at least 18.' : undefined;
};

/** The latest birth date of an adult. */
export const maxBirthDate = (now = new Date()) =>
  new Date(now.getFullYear() - ADULT, now.getMonth(), now.getDate());
