/*
 * Holds the icons and step texts that depend on the withdrawal method, so that the steps need not
 * branch on it for their wording.
 */
import { countryName } from '@/agent/core/rules/countries';
import type { IconName } from '@/platform/Ionicons';
import type { WithdrawMethod } from '../../rules/methods';
import type { WithdrawChoice } from '../../rules/withdrawWizard';

/**
 * The Record type makes a new method without an icon fail to compile.
 */
export const METHOD_ICON: Record<WithdrawMethod, IconName> = {
  wallet: 'wallet-outline',
  bank: 'business-outline',
  cash: 'cash-outline',
};

interface MethodWords {
  subtitle: string;
  payHint: string;
  /** A word on each token that can pay. */
  payTag?: string;
  reviewHint: string;
  /**
   * The review step leaves out its warning box when this is missing, as it is for the wallet.
   */
  important?: string;
}

/**
 * Shared by bank and cash, whose final figures are not known at the review.
 */
const QUOTE_FOLLOWS = "The partner's exact rate and fee come with the quote on the next step.";

/** The texts of the steps for the chosen method. */
export const methodWords = ({ method, country, currency }: WithdrawChoice): MethodWords => {
  switch (method) {
    // Expects a currency, as it goes straight into the texts: NGN gives "Paid out in NGN · 1 to 3
    // business days". An unknown country name becomes empty instead.
    case 'bank':
      return {
        subtitle: `Paid out in ${currency} · 1 to 3 business days`,
        payHint: `Only ${currency} tokens pay out to ${countryName(country) ?? ''}`,
        payTag: `Pays out in ${currency}`,
        reviewHint: QUOTE_FOLLOWS,
        important: 'Make sure the account name matches your verified name, or the payout can bounce.',
      };
    case 'cash':
      return {
        subtitle: 'Local cash at a partner location · Same day',
        payHint: 'Local tokens convert to USDq before the payout',
        payTag: 'Paid out as local cash',
        reviewHint: QUOTE_FOLLOWS,
        important:
          "The partner's page opens next. Pick the country, check the cash amount and its fee, then get your reference number. Bring a photo ID with your verified name.",
      };
    // Serves the wallet and also a choice without a method, so callers get a full set of texts in
    // either case.
    default:
      return {
        subtitle: 'USDq or USDC on Hedera · 5 to 15 minutes',
        payHint: 'External wallets take USDq or USDC',
        reviewHint: 'Check the address on the next step before you confirm.',
      };
  }
};
