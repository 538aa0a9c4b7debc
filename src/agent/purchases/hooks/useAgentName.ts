/*
 * Holds the one name that is to be bought, reached either by typing and checking it or by picking
 * it from the premium list. Both ways end in picked, from which the returned name and the need for
 * a trademark consent are derived. Changing the tier or the text passes through pick, which clears
 * the earlier choice with its error, consent and running check. A caller awaits checkName and goes
 * on only when it gives true.
 */
import { useState } from 'react';
import type { AgentNameCheck } from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';
import { refusalWords } from '@/core/errors/errorPipeline';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import {
  AGENT_PREFIX,
  type AgentTier,
  isValidAgentName,
  nameCheckProblem,
  OWN_NAME,
  sanitizeAgentName,
} from '../rules/agentCheckoutRules';
import { usePremiumNames } from './usePremiumNames';

const INVALID = 'Names are 1-40 characters: letters, numbers and dashes only, no spaces.';

/**
 * Ignores case, so "agent-zoe" matches a wallet named "Agent-Zoe".
 */
const isOwnName = async (userId: string, name: string) => {
  const agents = await agentsRepository.getGenesisWallets(userId);
  return agents.some(({ vanityName }) => vanityName.toLowerCase() === name.toLowerCase());
};

/** The name that is bought: typed and checked, or picked from a list. */
export const useAgentName = (userId: string | null | undefined, initialName = '') => {
  const [tier, setTier] = useState<AgentTier>('custom');
  // The initial name is read at the first render only; a later change to it has no effect here.
  const [nameInput, setNameInput] = useState(() => sanitizeAgentName(initialName));
  const [checking, setChecking] = useState(false);
  const [nameError, setNameError] = useState<string | null>(null);
  const [taken, setTaken] = useState(false);
  const [picked, setPicked] = useState<AgentNameCheck | null>(null);
  const [trademarkOk, setTrademarkOk] = useState(false);
  const { setSearch, ...premiumNames } = usePremiumNames({ userId, active: tier === 'premium' });
  const checkOnce = useOneAtATime();
  const checks = useLatestOnly();

  /** Replaces the chosen name. The answer to a check that is under way is about another name, and dropped. */
  const pick = (next: AgentNameCheck | null) => {
    checks.drop();
    // Frees the guard, so the new name can be checked before the dropped check has ended.
    checkOnce.release();
    setChecking(false);
    setPicked(next);
    setTrademarkOk(false);
    setNameError(null);
    setTaken(false);
  };

  const checkName = async (): Promise<boolean> => {
    if (!userId) return false;
    if (!isValidAgentName(nameInput)) {
      setNameError(nameInput ? INVALID : 'Type a name first.');
      return false;
    }
    // setNameInput clears picked, so a checked name still fits the text and needs no second
    // request.
    if (picked) return true;
    const isPicked = await checkOnce(async () => {
      const isLatest = checks.start();
      setChecking(true);
      setNameError(null);
      try {
        const answer = await agentsRepository.checkAgentName(userId, AGENT_PREFIX + nameInput);
        const problem = nameCheckProblem(answer);
        // A problem counts as taken only without a checkout hold and without a reason. With
        // either, the message shows but taken stays false.
        const isTaken = problem !== null && !answer.heldForCheckout && !answer.reason;
        // Reads the wallets only for a taken name. This is a second wait, so isLatest is asked
        // after it and covers both requests.
        const isOwn = isTaken && (await isOwnName(userId, AGENT_PREFIX + nameInput));
        if (!isLatest()) return false;
        setNameError(isOwn ? OWN_NAME : problem);
        setTaken(isTaken && !isOwn);
        if (problem !== null) return false;
        // An empty name in the answer also falls back to the prefix and the typed text.
        setPicked({ ...answer, name: answer.name || AGENT_PREFIX + nameInput });
        return true;
      } catch (failure) {
        const told = refusalWords(failure) ?? "Couldn't check that name. Please try again.";
        if (isLatest()) setNameError(told);
        return false;
      } finally {
        // After pick, checking is already false or belongs to a newer check.
        if (isLatest()) setChecking(false);
      }
    });
    return isPicked ?? false;
  };

  return {
    tier,
    setTier: (next: AgentTier) => {
      setTier(next);
      setNameInput('');
      setSearch('');
      pick(null);
    },
    nameInput,
    setNameInput: (text: string) => {
      setNameInput(sanitizeAgentName(text));
      pick(null);
    },
    checking,
    nameError,
    taken,
    checkName,

    ...premiumNames,
    setSearch,
    // Takes the name as available without calling checkAgentName.
    pickPremium: (vanityName: string) => pick({ available: true, name: vanityName }),
    dropName: () => pick(null),

    picked,
    name: picked?.name ?? null,
    needsTrademarkOk: picked?.isTrademark === true && Boolean(picked.matchedBrand),
    trademarkOk,
    setTrademarkOk,
  };
};
