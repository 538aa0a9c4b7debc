import { useState } from 'react';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useRecipientLookup } from '../data/cryptoHooks';
import type { TransferRecipient } from '../data/cryptoTransferRecords';

const FEWEST_LETTERS = 3;
const NOBODY: TransferRecipient = { id: '', value: '' };

export const nameOf = ({ name, email, value }: TransferRecipient) => name || email || value || '';

/** Finds the person who is to get the money. With `countBlanks`, blanks around the text count as letters. */
export const useRecipientSearch = ({ countBlanks = false } = {}) => {
  const lookup = useRecipientLookup();
  const latest = useLatestOnly();
  const [text, setText] = useState('');
  const [suggestions, setSuggestions] = useState<TransferRecipient[]>([]);
  const [chosen, setChosen] = useState(NOBODY);

  const settleOn = (recipient: TransferRecipient) => {
    latest.drop();
    setText(nameOf(recipient));
    setChosen(recipient);
    setSuggestions([]);
  };

  return {
    text,
    suggestions,
    chosen,
    search: async (typed: string) => {
      const wanted = typed.trim();
      const isLatest = latest.start();
      setText(wanted);
      setChosen(NOBODY);
      // Whoever an earlier text has found is not the one whose address is being typed.
      setSuggestions([]);
      if ((countBlanks ? typed : wanted).length < FEWEST_LETTERS) return;
      const found = await lookup.mutateAsync(wanted).catch(() => undefined);
      // Somebody without `value` cannot be named in a send, and is not offered.
      if (isLatest() && found?.value?.trim()) setSuggestions([found]);
    },
    choose: settleOn,
    clear: () => settleOn(NOBODY),
  };
};

export type RecipientSearch = ReturnType<typeof useRecipientSearch>;
