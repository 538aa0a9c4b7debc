import { Big } from 'big.js';
import { number } from '@/core/data/read';
import type { P2PRates } from '../../data/marketRecords';
import type { TradeSide } from '../../data/offerRecords';

const FEE = 0.0199;
export const MARGIN_STEP = 0.01;

const SIDE_RATES = { buy: 'buyRate', sell: 'sellRate' } as const;

/** The market rate for a side, in the form in which the currency's record has it. */
export const calcfixedPrice = (side: TradeSide, currency: P2PRates) =>
  currency[SIDE_RATES[side]] ?? currency.rateToUsd;

/** The market rate from which prices are worked out; 0 for a currency without rates. */
export const baseRate = (side: TradeSide, currency: P2PRates): number =>
  Number(currency[SIDE_RATES[side]]) || Number(currency.rateToUsd) || 0;

export const calculateFee = (amount: number, side: TradeSide) => (side === 'sell' ? amount * FEE : 0);

export const toCents = (value: number) => new Big(value).round(2).toNumber();

/** A broker's price: the market rate with a margin over it, in percent. */
export const calculateBrokerRate = (base: number, margin: number) =>
  new Big(base).times(margin).div(100).plus(base).round(2).toNumber();

/** The margin that a broker's own price contains; none if there is no market rate. */
export const marginOf = (rate: number, base: number): number | undefined =>
  base > 0 ? toCents(((rate - base) / base) * 100) : undefined;

/** A margin as it is typed. A percentage has no thousands, so a comma is its decimal sign; it may be below zero. */
export const typedMargin = (text: string): string =>
  text
    .replace(/[,،]/g, '.')
    .replace(/(?!^-)[^\d.]/g, '')
    .replace(/(\..*)\./g, '$1');

/** The number in a margin field; nothing if its text is none, or far too long for one. */
export const readMargin = (text: string): number | undefined => number(text);

/** The margin one step above or below the one in the field. */
export const steppedMargin = (text: string, step: number) => toCents((readMargin(text) ?? 0) + step);
