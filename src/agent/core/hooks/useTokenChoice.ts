import { useState } from 'react';

/**
 * The token that a form counts in: the chosen one, or else the first. When the chosen token is gone, another
 * takes its place, and `onLost` clears the amount.
 */
export const useTokenChoice = <Token extends { tokenId: string }>(tokens: Token[], onLost: () => void) => {
  const [chosenId, chooseToken] = useState<string>();
  const token = tokens.find(({ tokenId }) => tokenId === chosenId) ?? tokens[0];
  // The first token is noted as the choice, so that it stays when another one becomes worth more.
  if (token && token.tokenId !== chosenId) {
    chooseToken(token.tokenId);
    if (chosenId !== undefined) onLost();
  }
  return { token, chooseToken };
};
