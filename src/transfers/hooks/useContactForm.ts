import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { appRepository } from '../data/AppRepository';
import type { ContactWalletAddress, WalletDetails } from '../data/payoutRecords';
import { codesIn, usualCoin } from '../rules/savedAddress';

const FIRST_CHAIN = 'POL';

/** The entries for an outside wallet. One that is edited starts as it was saved. */
export const useContactForm = (edited: Partial<ContactWalletAddress> | undefined) => {
  // Undefined until the person picks a chain or coin: until then the usual one is chosen.
  const [chosenChain, setChain] = useState(edited && (edited.chain ?? ''));
  const [chosenCoin, setCoin] = useState(edited && (edited.coin ?? ''));
  const [wallet_label, setLabel] = useState(edited?.wallet_label ?? '');
  const [address, setAddress] = useState(edited?.address ?? '');
  const [tag, setTag] = useState(edited?.tag ?? '');

  const chainsQuery = useQuery({ queryKey: ['blockchains'], queryFn: () => appRepository.getCoins() });
  const chain = chosenChain ?? (chainsQuery.data ? FIRST_CHAIN : '');
  const coinsQuery = useQuery({
    queryKey: ['blockchains', chain],
    queryFn: () => appRepository.getBlockchainCoins(chain),
    enabled: chain !== '',
  });
  const coins = codesIn(coinsQuery.data?.coins);
  const wallet: WalletDetails = {
    coin: chosenCoin ?? usualCoin(coins),
    chain,
    wallet_label,
    address,
    tag: tag.trim(),
  };

  return {
    wallet,
    /** The tag as it is typed; it is saved without blanks around it. */
    tag,
    chains: codesIn(chainsQuery.data?.blockchains),
    chainsQuery,
    coins,
    /** A new address has no chain to ask about until the chains have been read. */
    coinsQuery: chain ? coinsQuery : chainsQuery,
    chooseChain: (code: string) => {
      if (code === chain) return;
      setChain(code);
      setCoin(undefined);
    },
    setCoin,
    setLabel,
    setAddress,
    setTag,
  };
};
