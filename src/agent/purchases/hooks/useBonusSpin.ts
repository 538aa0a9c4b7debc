import { skipToken, useIsMutating, useMutation, useQuery } from '@tanstack/react-query';
import { useReducer, useState } from 'react';
import { failureOf, useAgentUserId } from '@/agent/core/data/hooks';
import { followMoney } from '@/agent/core/data/queries';
import type { SpinDraw } from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';
import { queryClient } from '@/core/data/queryClient';
import { statusOf } from '@/core/errors/failureFacts';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { sendOnce } from '@/core/flow/sendOnce';
import { useScreen } from '@/core/navigation/useScreen';
import { haptics } from '@/platform/haptics';
import { useSpinCredits } from '../data/spinQueries';
import { NO_SPIN_YET, spinReducer } from '../rules/spinFlow';
import { placeWinner, seedWheel, SPIN_SEGMENTS, spinBounty, spinFailure } from '../rules/spinWheelRules';

const NO_NAMES: string[] = [];
const WHEEL_NAMES = ['agents', 'spin-wheel-names'];
/** Requests that draw a wallet or keep it. */
const CHOOSING = ['agents', 'spin'];
const NOT_KEPT = "Couldn't keep this wallet. Try again.";

/** The names that the wheel may show; where they cannot be read, it has some of its own. */
const useWheelNames = (userId: string | null | undefined): string[] =>
  useQuery({
    queryKey: WHEEL_NAMES,
    queryFn: userId ? () => agentsRepository.getSpinWheelNames(userId).catch(() => NO_NAMES) : skipToken,
    staleTime: 300_000,
  }).data ?? NO_NAMES;

const useWaveStatus = (userId: string | null | undefined) =>
  useQuery({
    queryKey: ['agents', 'agent-wave-status'],
    queryFn: userId
      ? async () => (await agentsRepository.getAgentWaveStatus(userId).catch(() => null)) ?? null
      : skipToken,
    staleTime: 60_000,
  }).data ?? undefined;

/** The wheel before a name is drawn. It is mixed once for each list of names. */
const useSeededWheel = (names: string[]): string[] => {
  const [seeded, setSeeded] = useState(() => ({ names, labels: seedWheel(names) }));
  if (names.length > 0 && names !== seeded.names) setSeeded({ names, labels: seedWheel(names) });
  return seeded.labels;
};

/**
 * Spins, or draws another wallet than the one that is shown. Where the answer is lost, a spin tells which draw
 * waits for the person's choice, and costs nothing.
 */
const drawOnce = (userId: string, shown?: SpinDraw): Promise<SpinDraw> =>
  sendOnce({
    send: () => (shown ? agentsRepository.respin(userId) : agentsRepository.spin(userId)),
    find: async () => {
      const held = await agentsRepository.spin(userId);
      return held.vanityName === shown?.vanityName ? undefined : held;
    },
  });

/** Keeps a drawn wallet. One that was drawn and not kept is at most reserved. */
const keepOnce = (userId: string, draw: SpinDraw): Promise<SpinDraw> =>
  sendOnce({
    send: () => agentsRepository.finishSpin(userId),
    find: async () => {
      const agents = await agentsRepository.getGenesisWallets(userId);
      const isOwned = agents.some(
        ({ vanityName, status }) => vanityName === draw.vanityName && status !== 'reserved',
      );
      return isOwned ? draw : undefined;
    },
    // Nothing is left to keep once an earlier try, or the server by itself, has kept it.
    isSecondCopy: (refusal) => statusOf(refusal) === 409,
  });

/** The spin for a free agent: the server draws it, and the wheel only shows which. */
export const useBonusSpin = () => {
  const { data: userId } = useAgentUserId();
  const creditsQuery = useSpinCredits();
  const names = useWheelNames(userId);
  const wave = useWaveStatus(userId);
  const seeded = useSeededWheel(names);
  const [state, dispatch] = useReducer(spinReducer, NO_SPIN_YET);
  const [keptAt, setKeptAt] = useState(0);
  const runOnce = useOneAtATime();
  const { isInFront } = useScreen();
  const { mutateAsync } = useMutation({
    mutationKey: CHOOSING,
    mutationFn: (ask: () => Promise<SpinDraw>) => ask(),
  });
  const isChoosing = useIsMutating({ mutationKey: CHOOSING }) > 0;

  const { draw, held, respinsLeft, hasNoSpins, isUnseen } = state;
  // What an earlier visit has asked for may still replace or keep the draw: nothing is shown before.
  const phase = state.phase === 'idle' && isChoosing ? 'spinning' : state.phase;
  const known = creditsQuery.data?.credits;
  const credits = known ?? 0;
  const nextSpin = phase === 'idle' ? creditsQuery.data?.nextSpin : state.boughtName;
  const canSpin = phase === 'idle' && !draw && (isUnseen || (credits > 0 && !hasNoSpins));
  const canRespin = phase === 'drawn' && respinsLeft > 0;

  const spin = () =>
    runOnce(async () => {
      if (!userId || !(canSpin || canRespin)) return;
      dispatch({ type: 'spin', boughtName: nextSpin });
      try {
        const drawn = await mutateAsync(() => drawOnce(userId, draw));
        const idx = Math.floor(Math.random() * SPIN_SEGMENTS);
        // The names may have been read while the wheel turned.
        const latest = queryClient.getQueryData<string[]>(WHEEL_NAMES) ?? names;
        const labels = placeWinner(latest, drawn.vanityName ?? '', idx);
        dispatch({ type: 'answered', draw: drawn, landing: { idx }, labels });
      } catch (failure) {
        const fallback = `Couldn't ${draw ? 're-spin' : 'spin'}. Try again.`;
        const isUnclear = draw !== undefined && mayBeCarriedOut(failure);
        dispatch(
          isUnclear ? { type: 'unanswered' } : { type: 'refused', failure: spinFailure(failure, fallback) },
        );
      }
    });

  const landed = () => {
    if (!held) return;
    dispatch({ type: 'landed' });
    if (!isInFront()) return;
    if (spinBounty(held) > 0) haptics.success();
    else haptics.warning();
  };

  const keep = () =>
    runOnce(async () => {
      if (!userId || phase !== 'drawn' || !draw) return;
      dispatch({ type: 'keep' });
      try {
        const kept = await mutateAsync(() => keepOnce(userId, draw));
        setKeptAt(Date.now());
        dispatch({ type: 'kept', name: kept.vanityName || draw.vanityName || '' });
      } catch (failure) {
        const told = spinFailure(failure, NOT_KEPT);
        dispatch({ type: 'notKept', error: told.kind === 'error' ? told.message : NOT_KEPT });
      }
      followMoney();
    });

  return {
    loading: !userId || creditsQuery.isLoading,
    /** Whether nobody knows if there are spins. */
    hasFailed: failureOf(creditsQuery) !== null,
    retry: () => void creditsQuery.refetch(),
    credits,
    nextSpin,
    wave,
    labels: state.labels ?? seeded,
    landing: state.landing,
    landed,
    phase,
    draw,
    respinsLeft,
    /** A spin under way still lands: its credit may be gone already. */
    outOfSpins: !isUnseen && (hasNoSpins || (known === 0 && !draw && phase !== 'spinning')),
    canSpin,
    canRespin,
    /** Whether another spin is left after the kept one; known once the credits were read again. */
    hasNextSpin: credits > 0 && creditsQuery.dataUpdatedAt > keptAt,
    spin: () => {
      void spin();
    },
    keep: () => {
      void keep();
    },
    keptName: state.keptName,
    next: () => dispatch({ type: 'next' }),
    error: state.error,
  };
};
