/*
 * Keeps the decrypted number and code of one card in component state and decides when they are
 * fetched, shown and dropped. A tap on a hidden virtual card fetches the encrypted details and the
 * key, decrypts both values and then shows them; other cards just flip the flag. A change of card
 * or the app leaving the foreground clears the secrets and invalidates a fetch that is still
 * running.
 */
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { logger } from '@/core/logging/logger';
import { fetchCardKey, useCardEncryptedDetails } from '../data/cardSecrets';
import type { ActiveCard } from '../rules/cardDisplay';
import { decryptSecret } from '../rules/cardSecrets';

const NO_SECRETS = { number: '', code: '' };

/**
 * Shows and hides all about a card. The number and security code of a virtual one live here alone, and go when
 * another card is chosen; whatever fails leaves them empty.
 */
export const useCardReveal = ({ card_detail: card, card_type }: ActiveCard) => {
  const { refetch } = useCardEncryptedDetails(card.id);
  const latest = useLatestOnly();
  const [secrets, setSecrets] = useState(NO_SECRETS);
  const [isFetching, setFetching] = useState(false);
  const [isShown, setShown] = useState(false);
  const [cardId, setCardId] = useState(card.id);
  // Set while rendering rather than in an effect, so React renders again before the old number can
  // appear under the new card.
  if (cardId !== card.id) {
    setCardId(card.id);
    setSecrets(NO_SECRETS);
    setFetching(false);
  }
  // Secrets that are still being opened for the last card are thrown away.
  useEffect(() => latest.drop, [latest, card.id]);

  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') return;
      latest.drop();
      setSecrets(NO_SECRETS);
      setFetching(false);
      setShown(false);
    });
    return () => subscription.remove();
  }, [latest]);

  const openSecrets = async () => {
    try {
      // Missing details are thrown so that they end in the same catch as a failed key or
      // decryption.
      const [{ data }, key] = await Promise.all([refetch(), fetchCardKey()]);
      if (!data) throw new Error('No encrypted details');
      const { encryptedPan, encryptedCvc } = data;
      return {
        number: decryptSecret(encryptedPan.data, encryptedPan.iv, key),
        code: decryptSecret(encryptedCvc.data, encryptedCvc.iv, key),
      };
    } catch (failure) {
      logger.warn('Decryption failed, showing masked details:', failure);
      return NO_SECRETS;
    }
  };

  const reveal = async () => {
    const isWanted = latest.start();
    setFetching(true);
    const opened = await openSecrets();
    // Whoever made this result unwanted has already set the fetching flag, so nothing may be
    // touched here.
    if (!isWanted()) return;
    setSecrets(opened);
    setFetching(false);
    setShown(true);
  };

  return {
    secrets,
    isFetching,
    isShown,
    toggle: () => {
      if (isShown || card_type !== 'virtual') setShown(!isShown);
      else void reveal();
    },
  };
};
