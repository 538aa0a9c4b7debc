import type { CurrencyRecord } from './currencies';

/** The label of a currency on the dashboard: its code, its name, and the country that uses it. */
export const entityLabel = ({ alphabetic_code, currency, entity }: CurrencyRecord) =>
  `${alphabetic_code} - ${currency} (${entity})`;

/** The label of a code, after the first entity that uses it; none for a code that no row carries. */
export const labelOfCode = (catalog: readonly CurrencyRecord[], code: string | undefined): string => {
  const row = code ? catalog.find(({ alphabetic_code }) => alphabetic_code === code) : undefined;
  return row ? entityLabel(row) : '';
};

/** The code that a label begins with. */
export const codeOfLabel = (label: string) => label.split(' - ')[0] ?? '';

/** One label for each currency, whoever uses it. */
export const distinctLabels = (catalog: readonly CurrencyRecord[]): string[] => [
  ...new Set(catalog.map(({ alphabetic_code, currency }) => `${alphabetic_code} - ${currency}`)),
];
