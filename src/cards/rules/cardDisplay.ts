import { formatDate } from '@/ui/format';
import { cardPictures } from '../components/cardPictures';
import type { CardRequest } from '../data/cardRecords';

/** The least that can be loaded at once, in dollars. */
export const getMinimumLoadAmount = (isVirtual: boolean) => (isVirtual ? 5 : 50);

const PICTURES = new Map([
  ['plastic', cardPictures.plastic],
  ['metal_gold', cardPictures.metalGold],
  ['metal_black', cardPictures.metalBlack],
  ['virtual', cardPictures.virtual],
]);

export const getCardImage = (cardType = '') => PICTURES.get(cardType) ?? cardPictures.metalSilver;

export const getCardIcon = (cardType = '') => (cardType === 'virtual' ? 'radio-button-off' : 'card');

export const getCardDisplayName = (cardType = '') => cardType.replace(/_/g, ' ').toUpperCase();

/** A number in blocks of four digits. */
export const formatCardNumber = (number?: string) =>
  (number ?? '').replace(/\s/g, '').replace(/(\d{4})(?=\d)/g, '$1 ');

/** An issued card with the application that it came of. */
export type ActiveCard = CardRequest & Required<Pick<CardRequest, 'card_detail'>>;

/** What a card is recognised by among cards of its kind. */
export const getCardMark = ({ card_type, card_detail }: ActiveCard) => {
  const lastDigits = card_detail.card_number?.replace(/\s/g, '').slice(-4);
  return getCardDisplayName(card_type) + (lastDigits ? ` •• ${lastDigits}` : '');
};

/** The cards that can be used, whatever became of their applications. */
export const activeCardsIn = (requests: CardRequest[] = []): ActiveCard[] =>
  requests.filter((request): request is ActiveCard => request.card_detail?.status === 'active');

/** When something happened, in local time. */
export const writtenTime = (text = ''): string => (Date.parse(text) ? formatDate(text) : text);
