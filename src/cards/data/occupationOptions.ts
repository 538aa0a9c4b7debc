import titles from './occupations.json';

const LONGEST_LABEL = 50;

/**
 * The occupations that the card issuer knows, by the issuer's codes and in the order in which they are offered.
 */
export const occupationOptions = Object.entries(titles).map(([value, title]) => ({
  value,
  label: title.slice(0, LONGEST_LABEL).trimEnd(),
}));
