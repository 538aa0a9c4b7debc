import type { ImageSourcePropType } from 'react-native';
import type { Amount } from '@/core/data/read';
import { transformCardType } from '@/ui/format';
import { cardPictures } from '../components/cardPictures';

export interface CardFeature {
  label: string;
  /** A number of dollars for the application fee, a text for all else. */
  value: number | string;
  description: string;
}

/** A physical card that can be applied for. */
export interface CardProduct {
  title: string;
  image: ImageSourcePropType;
  /** Whether the picture of the card stands upright. */
  isUpright?: boolean;
  recommended?: boolean;
  fee: number;
  features: CardFeature[];
}

interface Terms {
  fee: number;
  loading: string;
  conversion: string;
  monthlyCap: string;
}

const featuresOf = ({ fee, loading, conversion, monthlyCap }: Terms): CardFeature[] => [
  { label: 'Application fee', value: fee, description: 'Application Fee + Shipping.' },
  {
    label: 'Loading fee',
    value: loading,
    description:
      'Account loading fee is incurred in the respective currency for each loading done to the prefunding account of the client card.',
  },
  { label: 'Conversion fee', value: conversion, description: 'Conversion of Crypto to Fiat rates.' },
  {
    label: 'ATM Withdrawal Fee',
    value: '0.75%',
    description: 'Fee to withdraw cash in any currency from any ATM in over 150 countries worldwide.',
  },
  {
    label: 'ATM Check Balance Fee',
    value: 'Possible charge by the bank ATM',
    description: 'Some banks charge for showing the balance of a card at their ATMs.',
  },
  {
    label: 'POS Online Fee',
    value: '0.75%',
    description: 'Fee for use of cards at POS and online platforms.',
  },
  {
    label: 'Card Loading Monthly Cap',
    value: monthlyCap,
    description: 'Maximum amount card can be credited monthly.',
  },
];

const product = (
  title: string,
  image: ImageSourcePropType,
  terms: Terms,
  more: Pick<CardProduct, 'isUpright' | 'recommended'> = {},
): CardProduct => ({ title, image, fee: terms.fee, features: featuresOf(terms), ...more });

export const cards: CardProduct[] = [
  product('Metal Gold', cardPictures.metalGold, {
    fee: 1120,
    loading: '2.125%',
    conversion: '2.125%',
    monthlyCap: 'Unlimited',
  }),
  product(
    'Metal Silver',
    cardPictures.metalSilver,
    { fee: 770, loading: '2.625%', conversion: '2.625%', monthlyCap: '50,000' },
    { recommended: true },
  ),
  product('Metal Black', cardPictures.metalBlack, {
    fee: 620,
    loading: '2.875%',
    conversion: '2.875%',
    monthlyCap: '30,000',
  }),
  product(
    'Plastic',
    cardPictures.plastic,
    { fee: 400, loading: '3.125%', conversion: '3.125%', monthlyCap: '20,000' },
    { isUpright: true },
  ),
];

/** Told where nobody knows whether the wallet can pay for a card. */
export const BALANCE_UNREAD = "Your balance couldn't be loaded. Check your connection and try again.";

/** The coupon fee of each type of card, as the server wrote it. */
export type CouponDiscounts = Record<string, Amount | undefined>;

export const couponFeeOf = ({ title }: CardProduct, discounts: CouponDiscounts) =>
  discounts[transformCardType(title)];

/** What an application for the card costs this person, in dollars. */
export const feeOf = (card: CardProduct, discounts: CouponDiscounts): Amount =>
  couponFeeOf(card, discounts) ?? card.fee;
