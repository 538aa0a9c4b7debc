import { useState } from 'react';

/**
 * The token that a form counts in: the chosen one, else the first. When the chosen one is gone another takes
 * its place, and `onLost` clears what was counted in it.
 */
export const useTokenChoice = <Token extends { tokenId: string }>(tokens: Token[], onLost: () => void) => {
  const [chosenId, chooseToken] = useState<string>();
  const token = tokens.find(({ tokenId }) => tokenId === chosenId) ?? tokens[0];
  // It stays the choice when another one becomes worth more meanwhile.
  if (token && token.tokenId !== chosenId) {
    chooseToken(token.tokenId);
    if (chosenId !== undefined) onLost();
  }
  return { token, chooseToken };
};
