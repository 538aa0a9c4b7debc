/*
 * Offers premium names for sale, either a shuffled selection or search results. Typed text becomes
 * `term` after a pause, and `term` is both part of the query key and what decides which of the two
 * is read.
 */
import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { PREMIUM_NAMES } from '@/agent/core/data/keys';
import { agentsRepository } from '@/agent/core/data/repository';

const SEARCH_AFTER_MS = 350;
/**
 * Search results turn stale after a minute, the selection never does by age.
 */
const RESULTS_LIVE_MS = 60_000;
const LEAST_LETTERS = 2;
const MOST_FEATURED = 60;

/**
 * Kept outside the hook, so the order outlives the screen.
 */
const ranks = new Map<string, number>();

/** A random rank for a name, which stays the same whenever the names are read again. */
const rankOf = (name: string) => {
  const rank = ranks.get(name) ?? Math.random();
  ranks.set(name, rank);
  return rank;
};

const readNames = async (userId: string, term: string) => {
  if (term) return agentsRepository.getPremiumAgentNames(userId, term);
  const names = await agentsRepository.getPremiumAgentNames(userId);
  // Sorting comes before the cut, so the 60 names are a random pick and not the server's first
  // ones.
  return names.sort((a, b) => rankOf(a.vanityName) - rankOf(b.vanityName)).slice(0, MOST_FEATURED);
};

interface PremiumNamesOptions {
  userId: string | null | undefined;
  active: boolean;
}

/** One-word names that are for sale: a selection, or the results of a search. */
export const usePremiumNames = ({ userId, active }: PremiumNamesOptions) => {
  const [search, setSearch] = useState('');
  const [term, setTerm] = useState('');
  const typed = search.trim();
  const searching = typed.length >= LEAST_LETTERS;
  // A single letter counts as no search, and the selection stays.
  const nextTerm = searching ? typed : '';

  useEffect(() => {
    const timer = setTimeout(() => setTerm(nextTerm), SEARCH_AFTER_MS);
    // Each change of the term restarts the wait.
    return () => clearTimeout(timer);
  }, [nextTerm]);

  const names = useQuery({
    queryKey: [...PREMIUM_NAMES, term],
    queryFn: () => readNames(userId!, term),
    enabled: active && Boolean(userId),
    staleTime: term ? RESULTS_LIVE_MS : Infinity,
  });

  return {
    search,
    setSearch,
    searching,
    premium: names.data ?? [],
    premiumLoading: names.isLoading || (searching && typed !== term),
    premiumFailed: names.data === undefined && names.isError,
    refetchPremium: () => void names.refetch(),
  };
};
