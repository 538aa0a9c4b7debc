import { useEffect, useState } from 'react';
import { createStore, useStore } from 'zustand';
import { readAgain } from '@/core/data/queryClient';
import { noAnswer } from '@/core/data/read';
import { readDashboardAgain } from '@/core/data/useDashboardData';
import { report } from '@/core/errors/reported';
import { createLatestOnly } from '@/core/flow/latestOnly';
import type { OfferDetail } from '../../data/offerRecords';
import { p2pApi } from '../../data/p2pApi';
import { p2pQueryKeys } from '../../data/p2pQueryKeys';
import type { Id } from '../../data/readers';
import type { P2PTrade, TradeDispute } from '../../data/tradeRecords';
import { NO_BANK_ACCOUNT, offerBankAccount, type OfferBankAccount } from '../rules/paymentDetails';
import { withExpiry } from '../rules/tradeTimes';

const POLL_MS = 60_000;
const OK = 200;

interface Facts {
  trade?: P2PTrade;
  offer?: OfferDetail;
  /** Where to pay is not known then. */
  hasOfferFailed: boolean;
  bankAccount: OfferBankAccount;
  dispute?: TradeDispute;
  isBuyer: boolean;
  isDisputed: boolean;
  isReviewed: boolean;
  /** The latest attempt to read the trade. */
  hasFailed: boolean;
}

const createTradeFacts = (tradeId: Id) => {
  const store = createStore<Facts>(() => ({
    hasOfferFailed: false,
    bankAccount: NO_BANK_ACCOUNT,
    isBuyer: true,
    isDisputed: false,
    isReviewed: false,
    hasFailed: false,
  }));
  const { getState: get, setState: set } = store;
  const latest = createLatestOnly();

  const loadOffer = async (id: Id) => {
    try {
      const { status, data: offer } = await p2pApi.getOfferById(id);
      if (status !== OK) throw noAnswer();
      set({ offer, bankAccount: offerBankAccount(offer, get().bankAccount), hasOfferFailed: false });
    } catch (failure) {
      report('The offer of a trade could not be read:', failure);
      set({ hasOfferFailed: true });
    }
  };

  const readDispute = async () => {
    try {
      const { status, data } = await p2pApi.getDisputeByTradeId(tradeId);
      if (status === OK) set({ dispute: data[0] });
    } catch (failure) {
      report('The dispute of a trade could not be read:', failure);
    }
    return get().dispute;
  };

  /** Any side's review counts; one that was sent meanwhile is not in the list yet. */
  const readReviews = async () => {
    try {
      const { data } = await p2pApi.getReviews();
      const externalId = get().trade?.external_id;
      if (data.data.some(({ resourceId }) => resourceId === externalId)) set({ isReviewed: true });
    } catch (failure) {
      report('The reviews could not be read:', failure);
    }
    return get().isReviewed;
  };

  const load = async () => {
    const isWanted = latest.start();
    try {
      const { status, data } = await p2pApi.getTradeById(tradeId);
      if (!isWanted()) return;
      if (status !== OK) throw noAnswer();
      const trade = withExpiry(data);
      const known = get().trade;
      set({
        hasFailed: false,
        trade,
        isBuyer: trade.is_buyer ?? get().isBuyer,
        isDisputed: trade.disputed === true,
      });
      if (trade.external_id && trade.external_id !== known?.external_id) void readReviews();
      if (known && trade.external_status !== known.external_status) {
        readDashboardAgain();
        readAgain(p2pQueryKeys.trades());
      }
      if (trade.disputed) void readDispute();
      if (trade.offer_id !== undefined) void loadOffer(trade.offer_id);
    } catch (failure) {
      report('The trade could not be read:', failure);
      if (isWanted()) set({ hasFailed: true });
    }
  };

  return {
    store,
    load,
    readDispute,
    readReviews,
    /** After a change: what was asked before it may tell the old state. */
    loadAfresh: () => {
      latest.drop();
      return load();
    },
    noteDispute: () => set({ isDisputed: true }),
    noteReview: () => set({ isReviewed: true }),
  };
};

/** A trade with its offer and its dispute, read again every minute for as long as the screen is open. */
export const useTrade = (tradeId: Id) => {
  const [facts] = useState(() => createTradeFacts(tradeId));
  const { store, ...calls } = facts;
  useEffect(() => {
    void facts.load();
    const timer = setInterval(() => void facts.load(), POLL_MS);
    return () => clearInterval(timer);
  }, [facts]);
  return { ...useStore(store), ...calls, latest: store.getState, latestTrade: () => store.getState().trade };
};

export type TradeOnScreen = ReturnType<typeof useTrade>;
