/** Messages for the mistakes that can be mended in the form. */
const MISTAKES = new Map([
  ['INVALID_AMOUNT', 'Please enter a valid amount'],
  ['INSUFFICIENT_BALANCE', 'Amount exceeds available balance'],
  ['NO_RECIPIENT', 'Please select a recipient'],
  ['NO_ADDRESS', 'Please add or select address'],
  ['INVALID_ADDRESS', 'Please enter a valid address'],
]);

/** The part of the form in which a mistake has to be mended, if it is one. */
export const fieldToMend = (reason: string): 'amount' | 'destination' | undefined => {
  if (!MISTAKES.has(reason)) return reason === 'SELF_SEND' ? 'destination' : undefined;
  return ['INVALID_AMOUNT', 'INSUFFICIENT_BALANCE'].includes(reason) ? 'amount' : 'destination';
};

/** The alert for a code of `TransferErrorCode`, or for the server's own reason. */
export const transferAlert = (reason: string): [title: string, message: string] => {
  const mistake = MISTAKES.get(reason);
  if (mistake) return ['Error', mistake];
  const isUnknown = reason === 'SERVER_ERROR';
  return ['Transfer Notice', isUnknown ? 'Something went wrong. Please try again.' : reason];
};
