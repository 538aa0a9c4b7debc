import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { readNow } from '@/core/data/queryClient';
import { serverNow } from '@/core/data/serverTime';
import { ARRIVES_WITHIN_MS, findArrived, looksUntil } from '@/core/flow/lateArrival';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { logger } from '@/core/logging/logger';
import { cardQueries } from '../data/cardQueries';
import type { CardRequest } from '../data/cardRecords';
import { lostVirtualCard } from '../data/lostAnswer';
import { virtualCardRepository } from '../data/VirtualCardRepository';
import { isSameState } from '../rules/virtualCardStatus';

const READ_EVERY_MS = 30_000;

/** The user's application: null when there is none, undefined while nobody could tell. */
type Known = CardRequest | null | undefined;

/** Through the query cache, which knows who has applied. */
const findRequest = () =>
  virtualCardRepository.findVirtualCardRequest(() => readNow(cardQueries.virtualRequests()));

/** Where the user's application for a virtual card stands; read again on each visit, and while the issuer has to decide. */
export const useVirtualCardRequest = () => {
  const [found, setFound] = useState<Known>();
  /** An application that the person has given up for a new one. */
  const [dropped, setDropped] = useState<Known>();
  const [isLoading, setLoading] = useState(true);
  const latest = useLatestOnly();
  const runOnce = useOneAtATime();

  const read = useCallback(async (isWanted: () => boolean): Promise<Known> => {
    // After a failure, what was known before still counts: who has applied must not be asked to apply again.
    const answer = await findRequest();
    if (!isWanted()) return undefined;
    setFound(answer);
    logger.info('Virtual card status checked:', { status: answer?.card_account?.status });
    return answer;
  }, []);

  /**
   * Reads the application again and again until `willDo` accepts an answer or the time is up; nothing can be
   * sent meanwhile.
   */
  const look = useCallback(
    (willDo: (answer: CardRequest | null) => boolean, until = 0) => {
      const isWanted = latest.start();
      runOnce.release();
      return runOnce(async () => {
        setLoading(true);
        let answer: Known;
        const lookOnce = async () => {
          if (isWanted()) answer = await read(isWanted);
          return !isWanted() || (answer !== undefined && willDo(answer)) || undefined;
        };
        await findArrived(lookOnce, looksUntil(until));
        if (isWanted()) setLoading(false);
        return answer;
      });
    },
    [latest, read, runOnce],
  );

  const checkApplicationStatus = useCallback(() => {
    setDropped(undefined);
    const lost = lostVirtualCard.find();
    return look((answer) => !lost || !isSameState(answer, lost.before), lost?.until);
  }, [look]);

  useFocusEffect(
    useCallback(() => {
      void checkApplicationStatus();
    }, [checkApplicationStatus]),
  );

  // The issuer's identity check lies outside the app, and not every way back from it leads over a link.
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active' && !runOnce.isRunning()) void read(latest.start()).catch(() => undefined);
    });
    return () => subscription.remove();
  }, [latest, read, runOnce]);

  const request = found && isSameState(found, dropped) ? null : found;
  const status = request?.status;
  useEffect(() => {
    if (status !== 'pending' && status !== 'needs_verification') return undefined;
    const timer = setInterval(() => {
      if (runOnce.isRunning()) return;
      if (status === 'pending') void checkApplicationStatus();
      // The way to the identity check stays on the screen, where the person may be about to tap it.
      else void read(latest.start()).catch(() => undefined);
    }, READ_EVERY_MS);
    return () => clearInterval(timer);
  }, [status, checkApplicationStatus, latest, read, runOnce]);

  return {
    request,
    isLoading,
    checkApplicationStatus,
    /** After an application: what was known before it counts no more. */
    checkAnew: () => {
      setFound(undefined);
      return checkApplicationStatus();
    },
    /** Gives the application as it is now, unless nothing has happened to it since it was shown. */
    readChange: async (): Promise<Known> => {
      const answer = await findRequest();
      setFound(answer);
      return isSameState(answer, found) ? undefined : answer;
    },
    /** From now on a new application is looked for, beside the one that is known. */
    expectRequest: () => lostVirtualCard.note(found ?? null),
    /** The issuer may tell the server a moment after the person is back. */
    readVerdict: () =>
      look((answer) => answer?.status !== 'needs_verification', serverNow() + ARRIVES_WITHIN_MS),
    /** Gives up the known application, so that a new one can be made. */
    forgetRequest: () => {
      latest.drop();
      setDropped(found);
      setLoading(false);
    },
  };
};

export type VirtualCardRequest = ReturnType<typeof useVirtualCardRequest>;
