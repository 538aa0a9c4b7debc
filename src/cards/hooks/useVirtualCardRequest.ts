import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { logger } from '@/core/logging/logger';
import type { CardRequest } from '../data/cardRecords';
import { virtualCardRepository } from '../data/VirtualCardRepository';

const READ_EVERY_MS = 30_000;
const LOOK_EVERY_MS = 5_000;
const LOOK_FOR_MS = 30_000;

/** Where the user's application for a virtual card stands; read again on each visit, and while it is pending. */
export const useVirtualCardRequest = () => {
  /** Null when there is none, undefined as long as nobody could tell. */
  const [request, setRequest] = useState<CardRequest | null>();
  const [isLoading, setLoading] = useState(true);
  const [isExpected, setExpected] = useState(false);
  const latest = useLatestOnly();

  const read = useCallback(async () => {
    const isLatest = latest.start();
    try {
      const found = await virtualCardRepository.findVirtualCardRequest();
      if (!isLatest()) return;
      setRequest(found);
      if (found) setExpected(false);
      logger.info('Virtual card status checked:', { status: found?.card_account?.status });
    } catch {
      // What was known before still counts: who has applied must not be asked to apply again.
    }
    if (isLatest()) setLoading(false);
  }, [latest]);

  const checkApplicationStatus = useCallback(() => {
    setLoading(true);
    return read();
  }, [read]);

  useFocusEffect(
    useCallback(() => {
      void checkApplicationStatus();
    }, [checkApplicationStatus]),
  );

  // The issuer's identity check lies outside the app, and not every way back from it leads over a link.
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') void read();
    });
    return () => subscription.remove();
  }, [read]);

  const isPending = request?.status === 'pending';
  useEffect(() => {
    if (!isPending) return undefined;
    const timer = setInterval(() => void checkApplicationStatus(), READ_EVERY_MS);
    return () => clearInterval(timer);
  }, [isPending, checkApplicationStatus]);

  useEffect(() => {
    if (!isExpected) return undefined;
    const timer = setInterval(() => void read(), LOOK_EVERY_MS);
    const end = setTimeout(() => setExpected(false), LOOK_FOR_MS);
    return () => {
      clearInterval(timer);
      clearTimeout(end);
    };
  }, [isExpected, read]);

  return {
    request,
    isLoading,
    checkApplicationStatus,
    /** After an application: what was known before it counts no more. */
    checkAnew: () => {
      setRequest(undefined);
      return checkApplicationStatus();
    },
    /** Looks for an application that the server may still be at work on, without a sign of it on the screen. */
    expectRequest: () => setExpected(true),
    /** Gives way to a new application. */
    forgetRequest: () => {
      latest.drop();
      setRequest(null);
      setLoading(false);
    },
  };
};

export type VirtualCardRequest = ReturnType<typeof useVirtualCardRequest>;
