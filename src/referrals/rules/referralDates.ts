import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';

dayjs.extend(customParseFormat);

/** Dates may also come written out, which the phone's engine can't read by itself. */
const WRITTEN_OUT = ['MMM D, YYYY', 'MMM DD, YYYY', 'MMMM D, YYYY', 'MMMM DD, YYYY'];

export const referralDate = (text = '') => {
  const date = dayjs(text.trim(), WRITTEN_OUT, true);
  return date.isValid() ? date : dayjs(text.trim());
};

export const shownDay = (text?: string): string => referralDate(text).format('MMM D, YYYY');
