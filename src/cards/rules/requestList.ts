/*
 * Prepares card requests for the list: picture, badge, words, order and date. Lookups by type or
 * status go through tables, where an unknown status falls back to gray and an unknown type gives
 * no picture. Sorting and the printed date both start from created_at.
 */
import { formatTime } from '@/core/data/serverTime';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { theme } from '@/core/theme/theme';
import { cardPictures } from '../components/cardPictures';
import type { CardRequest } from '../data/cardRecords';

const { colors } = theme;

/** The list has its own pictures; an unknown type of card has none. */
const PICTURES: Record<string, (typeof cardPictures)['plastic'] | undefined> = {
  plastic: cardPictures.plastic,
  metal_gold: cardPictures.metalGold,
  metal_black: cardPictures.plastic,
  metal_silver: cardPictures.metalBlack,
  virtual: cardPictures.virtual,
};

/**
 * The default covers a request without a type, which then finds no picture.
 */
export const pictureOf = ({ card_type = '' }: CardRequest) => PICTURES[card_type];

interface BadgeColors {
  color: string;
  backgroundColor: string;
}

const BADGES: Record<string, BadgeColors | undefined> = {
  confirmed: { color: STATUS_COLORS.success, backgroundColor: colors.successLight },
  processing: { color: STATUS_COLORS.pending, backgroundColor: colors.warningLight },
  unconfirmed: { color: STATUS_COLORS.pending, backgroundColor: colors.warningLight },
  rejected: { color: colors.error, backgroundColor: colors.errorLight },
  active: { color: STATUS_COLORS.success, backgroundColor: colors.divider },
};

export const badgeOf = ({ status = '' }: CardRequest): BadgeColors =>
  BADGES[status] ?? { color: colors.gray, backgroundColor: colors.divider };

/** "needs_verification" reads Needs Verification. */
export const capitalize = (text = '') =>
  text
    .replace(/_/g, ' ')
    .split(' ')
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase())
    .join(' ');

/**
 * A missing or unreadable date becomes 0, the start of 1970, and so sorts last. Left as NaN, it
 * would make the comparison in newestFirst unreliable.
 */
const timeOf = ({ created_at }: CardRequest) => Date.parse(created_at ?? '') || 0;

/**
 * Sorts a copy, because sort changes its array in place and the caller's list must stay as it was.
 */
export const newestFirst = (requests: readonly CardRequest[]) =>
  [...requests].sort((a, b) => timeOf(b) - timeOf(a));

export const requestDate = ({ created_at }: CardRequest) => formatTime(created_at, 'DD/MM/YYYY');
