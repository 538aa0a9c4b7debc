/*
 * Holds the fixed content of the Cards tab: the card pictures, the benefits and the quick access
 * entries. The components map over these lists in the order given, so adding, removing or moving
 * an entry here changes the tab without touching them. Feather and the React types are imported as
 * types only and leave nothing in the running code.
 */
import type Feather from '@expo/vector-icons/Feather';
import type { ComponentProps } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { cardPictures } from '../cardPictures';

/**
 * Taken from the icon component's own props, so a misspelt icon name fails the type check rather
 * than showing a wrong glyph.
 */
type FeatherName = ComponentProps<typeof Feather>['name'];

export interface CardFace {
  /**
   * The key of the page and of its dot, so it must be unique among the cards.
   */
  id: string;
  image: ImageSourcePropType;
}

/** The cards that pass by at the top of the tab. */
export const CARD_TYPES: CardFace[] = [{ id: 'premium', image: cardPictures.metalBlack }];

/**
 * The id is only a key; the text is shown as written.
 */
export const FEATURES: { id: string; icon: FeatherName; title: string; description: string }[] = [
  {
    id: 'feature1',
    icon: 'briefcase',
    title: 'Offshore Bank Account',
    description:
      'First crypto debit card with a fully functional personal offshore bank account with swift features.',
  },
  {
    id: 'feature2',
    icon: 'credit-card',
    title: 'Flexible & Easy To Use',
    description:
      'Supports USDT Stablecoin on Polygon network allowing direct loading from your crypto wallet.',
  },
  {
    id: 'feature3',
    icon: 'bar-chart-2',
    title: 'No Limit',
    description: 'Enjoy high spending limits with 100% spending on your assets without limit.',
  },
  {
    id: 'feature4',
    icon: 'globe',
    title: 'Available Worldwide',
    description:
      'Use in any POS, online sales, and Visa-accepting ATMs. Accepted in over 150 payment methods.',
  },
];

/**
 * The targets a tile can lead to. A new tile with a new target needs its name here first, and the
 * parent's handler then has to accept it.
 */
export type QuickAccess =
  'ActiveCardDetails' | 'ActivateCard' | 'CardActivities' | 'CardReqDetails' | 'CardFaq' | 'Support';

export const QUICK_ACCESS: { icon: FeatherName; label: string; leadsTo: QuickAccess }[] = [
  { icon: 'credit-card', label: 'My Cards', leadsTo: 'ActiveCardDetails' },
  { icon: 'check-circle', label: 'Activate Card', leadsTo: 'ActivateCard' },
  { icon: 'activity', label: 'Card Activities', leadsTo: 'CardActivities' },
  { icon: 'credit-card', label: 'Card Requests', leadsTo: 'CardReqDetails' },
  { icon: 'credit-card', label: 'Card FAQ', leadsTo: 'CardFaq' },
  { icon: 'headphones', label: 'Support', leadsTo: 'Support' },
];
