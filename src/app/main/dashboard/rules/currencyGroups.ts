import { codeOfLabel } from '@/core/data/currencyLabels';
import { allCurrencyCodes } from '@/ui/currencyCodes';

interface CurrencyOption {
  code: string;
  label: string;
  country: string;
  /** The whole label of the currency list. */
  fullLabel: string;
}

/** A currency with all countries that use it. */
export interface CurrencyGroup {
  code: string;
  label: string;
  options: CurrencyOption[];
}

/**
 * The country at the end of a label, in parentheses. Parentheses that belong to the currency's name stay with
 * it.
 */
const FINAL_PART = /\s*\(([^)]*)\)$/;

const flags = new Map(allCurrencyCodes.map(({ value, flag }) => [value, flag]));

export const flagOfCurrency = (code: string): string | undefined => flags.get(code);

const optionOf = (fullLabel: string): CurrencyOption => {
  const rest = fullLabel.split(' - ')[1] || fullLabel;
  return {
    code: codeOfLabel(fullLabel),
    label: rest.replace(FINAL_PART, '').trim(),
    country: FINAL_PART.exec(rest)?.[1] ?? '',
    fullLabel,
  };
};

/** The labels by their currency, in the order of the codes. */
export const groupCurrencies = (labels: readonly string[]): CurrencyGroup[] => {
  const groups = new Map<string, CurrencyGroup>();
  for (const option of labels.map(optionOf)) {
    const group = groups.get(option.code);
    if (group) group.options.push(option);
    else groups.set(option.code, { code: option.code, label: option.label, options: [option] });
  }
  return [...groups.values()].sort((one, other) => one.code.localeCompare(other.code));
};

/** The groups whose code, name or countries hold the text, in any case; all of them while it is blank. */
export const searchGroups = (groups: CurrencyGroup[], search: string): CurrencyGroup[] => {
  if (search.trim() === '') return groups;
  const wanted = search.toLowerCase();
  return groups.filter(({ code, label, options }) =>
    [code, label, ...options.map(({ country }) => country)].some((text) =>
      text.toLowerCase().includes(wanted),
    ),
  );
};

/** Which groups stand open after a search text was typed: from two characters on, all that were found. */
export const openedBySearch = (
  found: CurrencyGroup[],
  search: string,
  opened: ReadonlySet<string>,
): ReadonlySet<string> =>
  search.trim().length > 1
    ? new Set(found.filter(({ options }) => options.length > 1).map(({ code }) => code))
    : opened;

/** A chosen label in short: its flag, its code and its name. */
export const getDisplayLabel = (value: string): string => {
  const [code = '', rest] = value.split(' - ');
  if (rest === undefined) return value;
  return `${flagOfCurrency(code) ?? ''} ${code} - ${rest.replace(FINAL_PART, '')}`.trim();
};
