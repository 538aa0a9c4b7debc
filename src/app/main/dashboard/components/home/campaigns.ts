/*
 * Holds the fixed list of offers for the dashboard, with their pictures and web pages.
 */
import type { ImageSourcePropType } from 'react-native';
import { WEB_SITE_URL } from '@/core/config/appConfig';

/**
 * Each path is a literal because the bundler resolves require when it builds; a path put together
 * at run time would not be found.
 */
export const campaignImages = {
  airdrop: require('../../screens/campaignImages/airdrop.jpg') as ImageSourcePropType,
  cardReferral: require('../../screens/campaignImages/card_referral.jpg') as ImageSourcePropType,
  debitCard: require('../../screens/campaignImages/debit_card.png') as ImageSourcePropType,
  partnership: require('../../screens/campaignImages/partnership.jpg') as ImageSourcePropType,
};

/** An offer of the makers, and the page that tells of it. */
export interface Campaign {
  /**
   * Key of both the card and its dot, so it must be unique within the list.
   */
  id: string;
  image: ImageSourcePropType;
  link?: string;
}

/**
 * The order here is the order on the screen.
 */
export const DASHBOARD_CAMPAIGNS: Campaign[] = [
  { id: '1', image: campaignImages.cardReferral, link: `${WEB_SITE_URL}/referral-program/` },
  { id: '2', image: campaignImages.debitCard, link: `${WEB_SITE_URL}/qs-debit-card/` },
  { id: '3', image: campaignImages.partnership, link: `${WEB_SITE_URL}/partner-program/` },
  { id: '4', image: campaignImages.airdrop, link: `${WEB_SITE_URL}/vltrn-airdrop/` },
];
