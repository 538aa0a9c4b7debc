/*
 * Takes a person to a bank account for deposits: it reads how far they are, sends their profile,
 * hands over to the partner's page where needed, and waits for the account to open. Loading reads
 * the state and then shows the matching phase or starts the verification by itself; onboarding and
 * verification lead on to the creation or to a handoff. Each step carries a Turn and sends nothing
 * if the session it began in is gone. Guarded steps run one at a time, while a load may be
 * overtaken by a newer one.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import type {
  DepositAccountStatus,
  DepositBankDetails,
  DepositProfile,
  OnrampKycStatus,
} from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import { useStoredUser } from '@/agent/core/hooks/useStoredUser';
import { rememberSession } from '@/core/auth/confirmSession';
import { serverWords } from '@/core/errors/errorPipeline';
import { messageOf } from '@/core/errors/failureFacts';
import { findArrived } from '@/core/flow/lateArrival';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { hasNotLeft } from '@/core/flow/pendingFailure';
import { openInAppBrowser } from '@/platform/links';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { depositReview } from '../data/depositReview';
import {
  activeDetails,
  agreementOf,
  afterVerification,
  createFailure,
  initialRoute,
  nextOnboardingStep,
  profileMistakes,
  verificationRefusal,
  type Handoff,
} from '../rules/depositAccountRules';

export type DepositAccountPhase =
  | 'loading'
  | 'verifying'
  | 'creating'
  | 'form'
  | 'handoff'
  | 'agreement'
  | 'under_review'
  | 'provisioning'
  | 'active'
  | 'error';

/** When to look for an account that was asked for, in milliseconds after that. */
const LOOKS_MS = Array.from({ length: 12 }, (_, look) => look * 3000);

/**
 * Turns the kind that createFailure gives into a phase. A pending verification leads to
 * "agreement", because the person has to finish it on the partner's page and then continue from
 * there.
 */
const PHASE_AFTER_FAILURE = {
  provisioning: 'provisioning',
  verification_pending: 'agreement',
  form: 'form',
} as const;

const STILL_SET_UP =
  'Your deposit account is still being set up. Finish any remaining verification on the partner\'s page, then tap "I\'ve completed it".';

const NOT_CONTINUED = "Couldn't continue onboarding. Please try again.";

/** The person for whom a step runs, and whether that person is still signed in: answers may take minutes. */
interface Turn {
  owner: string;
  /** Where the person goes on when there is no connection. */
  from: DepositAccountPhase;
  /**
   * Asked again at the start of each step and at each look for the account, since the session may
   * change during any wait.
   */
  isSignedIn: () => Promise<boolean>;
}

const beginTurn = async (owner: string, from: DepositAccountPhase): Promise<Turn> => ({
  owner,
  from,
  isSignedIn: await rememberSession(),
});

/**
 * Looks at 0, 3, 6 and so on up to 33 seconds. A look sends nothing once the session has changed,
 * and gives undefined just as for an account that is not open yet.
 */
const waitForAccount = ({ owner, isSignedIn }: Turn) =>
  findArrived(async () => {
    const account = (await isSignedIn()) && (await agentsRepository.getDepositAccountStatus(owner));
    return account ? activeDetails(account) : undefined;
  }, LOOKS_MS);

interface WhereItStands {
  account: DepositAccountStatus;
  kyc: OnrampKycStatus | null;
  isUnderReview: boolean;
}

const readWhereItStands = async (userId: string): Promise<WhereItStands> => {
  // Only the identity check may fail without harm: it then counts as null. A failed account
  // reading rejects the whole, so that it is not mistaken for a person without an account.
  const [account, kyc, isUnderReview] = await Promise.all([
    agentsRepository.getDepositAccountStatus(userId),
    agentsRepository.getKycStatus(userId).catch(() => null),
    depositReview.isUnderWay(userId),
  ]);
  return { account, kyc, isUnderReview };
};

/** The profile form. A field that was not changed has what the device knows of the person. */
const useDepositProfile = () => {
  const user = useStoredUser();
  return useCheckedForm<DepositProfile>({
    firstName: user?.first_name ?? '',
    lastName: user?.last_name ?? '',
    email: user?.email ?? '',
    birthDate: '',
    idDocNumber: '',
    street: '',
    city: '',
    stateProvince: '',
    postalCode: '',
    country: 'US',
  });
};

/** The way to a bank account of one's own: the partner's terms, its identity check, and the account itself. */
export const useDepositAccount = () => {
  const userId = useAgentUserId().data ?? undefined;
  const { form: profile, set: setField, accept, mark } = useDepositProfile();
  const [phase, setPhase] = useState<DepositAccountPhase>('loading');
  const [error, setError] = useState('');
  const [busy, setBusy] = useState(false);
  const [bankDetails, setBankDetails] = useState<DepositBankDetails>();
  const [handoff, setHandoff] = useState<Handoff>();
  const runOnce = useOneAtATime();
  const loads = useLatestOnly();

  // A step goes on while the screen is drawn anew, and the person's names may be read only during it.
  const latestProfile = useRef(profile);
  // A layout effect runs before the effect that starts the load, so even the first step finds the
  // profile of the latest drawing here.
  useLayoutEffect(() => {
    latestProfile.current = profile;
  });

  // The busy flag is set inside runOnce, so a call that is held back does not touch it, and it is
  // cleared even when the action throws. Steps that lead on to each other are called directly: a
  // guarded call within a guarded one would be held back by its own caller.
  const guarded = (action: () => Promise<void>) =>
    runOnce(async () => {
      setBusy(true);
      try {
        await action();
      } finally {
        setBusy(false);
      }
    });

  const showAccount = (owner: string, details: DepositBankDetails) => {
    depositReview.end(owner);
    setBankDetails(details);
    setPhase('active');
  };

  const handOver = (next: Handoff) => {
    setHandoff(next);
    setPhase('handoff');
  };

  /** Whether a step has not left the phone: then its person is where they were, and can take it again. */
  const isHeldBack = (failure: unknown, { from }: Turn) => {
    // Asked first in the catch blocks of create and verify. Otherwise verify could show a review
    // of details that were never sent.
    if (!hasNotLeft(failure)) return false;
    setError(messageOf(failure) || NOT_CONTINUED);
    setPhase(from);
    return true;
  };

  const create = async (turn: Turn) => {
    if (!(await turn.isSignedIn())) return;
    const { owner } = turn;
    setError('');
    setPhase('creating');
    try {
      const account = await agentsRepository.createDepositAccount(owner, latestProfile.current);
      const isOpen = activeDetails(account) !== undefined;
      // An agreement counts only while the account is not open; an account that is open at once
      // needs neither the partner's page nor the wait below.
      const agreement = agreementOf({ agreementLink: account.agreementLink });
      if (!isOpen && agreement) {
        handOver(agreement);
        return;
      }
      const details = activeDetails(account) ?? (await waitForAccount(turn));
      if (details) {
        showAccount(owner, details);
        return;
      }
      setError(STILL_SET_UP);
      setPhase('agreement');
    } catch (failure) {
      if (isHeldBack(failure, turn)) return;
      const { kind, message } = createFailure(failure);
      setError(message);
      setPhase(PHASE_AFTER_FAILURE[kind]);
    }
  };

  const verify = async (turn: Turn) => {
    if (!(await turn.isSignedIn())) return;
    const { owner } = turn;
    setError('');
    setPhase('verifying');
    try {
      const onboarding = await agentsRepository.startDepositOnboarding(owner, latestProfile.current);
      const next = afterVerification(onboarding);
      if (next === 'create') {
        // The creation deals with the failures of its own request, so they do not reach the catch
        // below and are not taken for a refused profile.
        await create(turn);
      } else if (next === 'under_review') {
        depositReview.begin(owner);
        setPhase('under_review');
      } else {
        handOver(next);
      }
    } catch (failure) {
      if (isHeldBack(failure, turn)) return;
      const refusal = verificationRefusal(failure);
      const found = await readWhereItStands(owner).catch(() => undefined);
      // The route stays undefined if the reading fails too, and then no review is ended. For
      // example, a refusal with the route "create" leads to the form, the same refusal with
      // "under_review" stays there with its message, and a failure that is no refusal shows a
      // review without a message.
      const route = found && initialRoute(found.account, found.kyc, found.isUnderReview);
      if (found && route === 'active') {
        showAccount(owner, found.account.bankDetails!);
        return;
      }
      // Who checks on a review after the app was closed sends a profile with gaps: its refusal ends no review.
      const isOver = refusal !== undefined && route !== undefined && route !== 'under_review';
      if (isOver) depositReview.end(owner);
      setError(refusal ?? '');
      setPhase(isOver ? 'form' : 'under_review');
    }
  };

  // Sets no phase before its answer is there, so a failure adds only a message and leaves the
  // person where they were. This differs from verify, which has to find out whether the details
  // arrived.
  const onboard = async (turn: Turn) => {
    if (!(await turn.isSignedIn())) return;
    setError('');
    try {
      const onboarding = await agentsRepository.startDepositOnboarding(turn.owner, latestProfile.current);
      const next = nextOnboardingStep(onboarding);
      if (next === 'create') await create(turn);
      else if (next === 'verify') await verify(turn);
      else handOver(next);
    } catch (failure) {
      setError(messageOf(failure) || NOT_CONTINUED);
    }
  };

  const follow = async (turn: Turn, { account, kyc, isUnderReview }: WhereItStands) => {
    const { owner } = turn;
    const route = initialRoute(account, kyc, isUnderReview);
    if (route === 'active') {
      showAccount(owner, account.bankDetails!);
    } else if (route === 'create') {
      // Although the route is called "create", the profile is sent first, and the creation follows
      // from its answer. The guard is taken here because the load itself holds none.
      await guarded(() => verify(turn));
    } else {
      // Kept on the device, so that a later answer that does not mention the review still leads
      // back to it.
      if (route === 'under_review') depositReview.begin(owner);
      setPhase(route);
    }
  };

  const load = async (owner: string | undefined) => {
    if (!owner) return;
    // Taken before the first wait, so that of two loads under way only the later one may change
    // the screen, whichever answers first.
    const isLatest = loads.start();
    // If the verification that may follow cannot be sent, the person ends in "error" and not in a
    // "loading" that nothing would finish.
    const turn = await beginTurn(owner, 'error');
    // The second handler covers the reading alone; a failure inside follow is not reported as a
    // status that could not be loaded.
    await readWhereItStands(owner).then(
      (found) => (isLatest() ? follow(turn, found) : undefined),
      (failure: unknown) => {
        if (!isLatest()) return;
        setError(serverWords(failure) ?? 'Could not load deposit account status.');
        setPhase('error');
      },
    );
  };

  // The effect runs again only for another user, yet calls the load of the latest drawing. Without
  // a user id nothing is read and the phase stays "loading".
  const loadFor = useEffectEvent(load);
  useEffect(() => void loadFor(userId), [userId]);

  const start = async () => {
    // The form is checked before the user id, so mistakes are shown even while the id is still
    // unknown.
    if (accept(profileMistakes(latestProfile.current)) && userId)
      await guarded(async () => onboard(await beginTurn(userId, 'form')));
  };

  const openHandoff = async () => {
    if (!handoff || !userId) return;
    await guarded(async () => {
      // This drawing still holds the handoff for the lines below. The phase changes before the
      // page opens, so the person can continue from "agreement" even if opening it fails.
      setHandoff(undefined);
      setPhase('agreement');
      const turn = await beginTurn(userId, 'agreement');
      try {
        await openInAppBrowser(handoff.url);
      } catch {
        setError("Couldn't open the partner's page. Please try again.");
        return;
      }
      // After the identity check the profile goes through verify, where a review may be the
      // answer; after any other step the onboarding tells what comes next.
      await (handoff.step === 'kyc' ? verify(turn) : onboard(turn));
    });
  };

  return {
    phase,
    error,
    busy,
    profile,
    bankDetails,
    handoff,
    mark,
    setField,
    start,
    openHandoff,
    continueOnboarding: async () => {
      if (userId) await guarded(async () => onboard(await beginTurn(userId, 'agreement')));
    },
    // Sends the profile again and does not merely read the state, which is why a refusal here must
    // not end a review that is still going on.
    checkReview: async () => {
      if (userId) await guarded(async () => verify(await beginTurn(userId, 'under_review')));
    },
    checkStatus: async () => {
      setPhase('loading');
      setError('');
      await load(userId);
    },
  };
};
