import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';

dayjs.extend(customParseFormat);

/** Dates may also come written out, which the phone's engine can't read by itself. */
export const referralDate = (text = '') => {
  const date = dayjs(text.trim(), ['MMM D, YYYY', 'MMMM D, YYYY']);
  return date.isValid() ? date : dayjs(text.trim());
};

export const shownDay = (text?: string): string => referralDate(text).format('MMM D, YYYY');
