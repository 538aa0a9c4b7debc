import type { P2PCurrency } from '../../../data/marketRecords';
import type { P2PCurrencyOption } from '../../create/rules/offerDraft';

/** The currencies as options of a list. */
export const currencyOptions = (currencies: P2PCurrency[] = []): P2PCurrencyOption[] =>
  currencies.map(({ name, code, rateToUsd, buyRate, sellRate, externalRates }) => ({
    label: `${name} (${code})`,
    name,
    code,
    rateToUsd,
    buyRate,
    sellRate,
    overrideRate: externalRates[0]?.overrideRate ?? null,
  }));
