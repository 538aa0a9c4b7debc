/*
 * Picks the linked cards that can be charged and builds a card's label from its last digits and
 * company.
 */
import type { LinkedCard } from '@/agent/core/data/records/payments';

/** The cards that can be charged. */
export const usableCards = (cards: readonly LinkedCard[]): LinkedCard[] =>
  cards.filter((card) => card.pull_enabled === true && card.enabled === true && card.restricted !== true);

const masked = (digits: string) => `•••• ${digits}`;

/**
 * A missing company is dropped together with its separator.
 */
export const cardLabel = ({ last4_digits, card_company }: LinkedCard): string =>
  [masked(last4_digits ?? '????'), card_company].filter(Boolean).join(' · ');
