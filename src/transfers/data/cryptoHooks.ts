/*
 * Defines the cache keys of crypto data and the mutations that change it on the server. Each
 * mutation is built by a plain factory, and the hooks at the end only pass the result to
 * useMutation, so the same options can also run without a component. Mutations that make a
 * reservation or change a transfer hand their outcome and the affected key to readAfter once they
 * have settled.
 */
import { mutationOptions, useMutation } from '@tanstack/react-query';
import type { Id } from '@/core/data/read';
import { readAfter } from '@/core/flow/readAfter';
import { logFailure } from '@/core/logging/logger';
import { cryptoRepository } from './CryptoRepository';
import type { CryptoTransferRequest } from './cryptoTransferRecords';

/**
 * React Query matches keys by prefix, so invalidating transfers also reaches ['crypto',
 * 'transfers', 'details', 7], and all reaches every key here. Parts are compared by type as well:
 * details of 7 and of '7' are two separate entries, so read and invalidate with the same form of
 * an id.
 */
export const cryptoQueryKeys = {
  all: ['crypto'] as const,
  recipients: ['crypto', 'recipients'] as const,
  recipientLookup: (query: string) => ['crypto', 'recipients', 'lookup', query] as const,
  transfers: ['crypto', 'transfers'] as const,
  transferDetails: (id: Id) => ['crypto', 'transfers', 'details', id] as const,
  fees: (amount: Id) => ['crypto', 'fees', amount] as const,
  liveRate: (token: string) => ['crypto', 'live-rate', token] as const,
  wallets: ['crypto', 'wallets'] as const,
  walletAddress: (chain: string) => ['crypto', 'wallets', 'address', chain] as const,
  funds: ['crypto', 'funds'] as const,
  addFundsCurrencies: ['crypto', 'funds', 'currencies'] as const,
  reservations: ['crypto', 'reservations'] as const,
  previews: ['crypto', 'previews'] as const,
  transferPreview: (from: Id, to: Id) => ['crypto', 'previews', from, to] as const,
};

export const cryptoMutations = {
  // This one logs nothing itself; a failed lookup shows in the state of the mutation that the
  // caller holds.
  recipientLookup: () =>
    mutationOptions({ mutationFn: (recipient: string) => cryptoRepository.recipientLookup(recipient) }),
  addFundsCrypto: () =>
    mutationOptions({
      mutationFn: () => cryptoRepository.addFundsCrypto(),
      // onSettled runs after success and failure alike. A request whose answer was lost may still
      // have made the reservation, so readAfter is given the failure as well.
      onSettled: (_answer, failure) => readAfter(failure, cryptoQueryKeys.reservations),
      onError: logFailure('Add crypto funds failed'),
    }),
  createReservation: () =>
    mutationOptions({
      mutationFn: (email: string) => cryptoRepository.createReservation(email),
      onSettled: (_answer, failure) => readAfter(failure, cryptoQueryKeys.reservations),
      onError: logFailure('Reservation creation failed'),
    }),
  previewTransferUSD: () =>
    mutationOptions({
      // The priced answer is found in the mutation's own data; nothing here writes it under the
      // previews keys.
      mutationFn: (request: CryptoTransferRequest) => cryptoRepository.previewTransferUSD(request),
      onError: logFailure('USD transfer preview failed'),
    }),
  previewTransferCrypto: () =>
    mutationOptions({
      mutationFn: (request: CryptoTransferRequest) => cryptoRepository.previewTransferCrypto(request),
      onError: logFailure('Crypto transfer preview failed'),
    }),
  transferConfirmation: () =>
    mutationOptions({
      mutationFn: ({ id, token }: { id: Id; token: string }) =>
        cryptoRepository.transferConfirmation(id, token),
      // The third argument is what mutate was called with. Only the details of that id are named,
      // so other transfers in the cache stay fresh.
      onSettled: (_answer, failure, { id }) => readAfter(failure, cryptoQueryKeys.transferDetails(id)),
      onError: logFailure('Transfer confirmation failed'),
    }),
  transferCancel: () =>
    mutationOptions({
      mutationFn: (id: Id) => cryptoRepository.transferCancel(id),
      onSettled: (_answer, failure, id) => readAfter(failure, cryptoQueryKeys.transferDetails(id)),
      onError: logFailure('Transfer cancellation failed'),
    }),
  resendConfirmation: () =>
    mutationOptions({
      mutationFn: (id: Id) => cryptoRepository.resendTransferConfirmation(id),
      onError: logFailure('Resending confirmation failed'),
    }),
};

/**
 * Each component that calls one of these hooks gets its own pending, error and data state; two
 * screens do not see each other's progress.
 */
export const useAddFundsCrypto = () => useMutation(cryptoMutations.addFundsCrypto());
export const useCreateReservations = () => useMutation(cryptoMutations.createReservation());
export const usePreviewTransferUSD = () => useMutation(cryptoMutations.previewTransferUSD());
export const usePreviewTransferCrypto = () => useMutation(cryptoMutations.previewTransferCrypto());
export const useRecipientLookup = () => useMutation(cryptoMutations.recipientLookup());
export const useResendConfirmation = () => useMutation(cryptoMutations.resendConfirmation());
export const useTransferCancel = () => useMutation(cryptoMutations.transferCancel());
export const useTransferConfirmation = () => useMutation(cryptoMutations.transferConfirmation());
