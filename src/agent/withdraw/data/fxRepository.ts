import { fxClient } from '@/agent/core/data/clients';
import { answered, list, number, record, requiredText, type Row } from '@/core/data/read';

/** One point of a rate series, in units of the currency for one US dollar. */
export interface FxBar {
  /** The time of the bar, in milliseconds since the epoch. */
  time: number;
  open: number;
  high: number;
  low: number;
  close: number;
}

export interface FxChart {
  buy: FxBar[];
  sell: FxBar[];
}

const orNone = (value: unknown) => number(value) ?? NaN;

const readBar = record<FxBar>({ time: orNone, open: orNone, high: orNone, low: orNone, close: orNone });

/**
 * The bars of a series. A bar without its time or its last rate is left out; the last rate stands in for others
 * that are missing.
 */
const barsIn = (answer: unknown): FxBar[] =>
  list(readBar)(answer)
    .filter(({ time, close }) => Number.isFinite(time) && close > 0)
    .map(({ time, open, high, low, close }) => ({
      time,
      open: open > 0 ? open : close,
      high: high > 0 ? high : close,
      low: low > 0 ? low : close,
      close,
    }));

/** The service that collects exchange rates. It is public, and is not told who asks. */
export class FxRatesRepository {
  async getCurrencies(): Promise<string[]> {
    const { currencies } = await this.read('/chart-data/available-currencies');
    if (!Array.isArray(currencies)) return [];
    const codes = currencies.map((code) => requiredText(code).trim().toUpperCase());
    return [...new Set(codes)].filter((code) => /^[A-Z]{3}$/.test(code));
  }

  async getChart(currency: string, interval: string, limit: number): Promise<FxChart> {
    const params = { currency: currency.toUpperCase(), interval, limit: String(limit) };
    const { buyRates, sellRates } = await this.read('/chart-data', params);
    return { buy: barsIn(buyRates), sell: barsIn(sellRates) };
  }

  private async read(path: string, params?: Record<string, string>): Promise<Row> {
    return answered(await fxClient.get(path, { params }), (row) => row);
  }
}

export const fxRatesRepository = new FxRatesRepository();
