import dayjs from 'dayjs';

/** Dates may also come written out. */
export const referralDate = (text = '') => dayjs(text.trim());

export const shownDay = (text?: string): string => referralDate(text).format('MMM D, YYYY');
