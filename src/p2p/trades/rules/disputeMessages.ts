/*
 * Tells which side filed a trade's dispute and writes the HTML letter that opens it in the chat.
 * The two exported functions work apart: one compares the names in the dispute with those in the
 * trade, the other fills a fixed template. Each value from the records passes through `escaped` on
 * its way into the letter, so that a name or an amount is shown as text and adds no tags.
 */
import type { OfferDetail } from '../../data/offerRecords';
import type { P2PTrade, TradeDispute } from '../../data/tradeRecords';
import { isBankTransfer, type OfferBankAccount } from './paymentDetails';

interface DisputeFacts {
  disputeData: TradeDispute | undefined;
  tradeData: P2PTrade | undefined;
  offer: OfferDetail | undefined;
  bankAccounts: Pick<OfferBankAccount, 'accountHolderName' | 'bankName' | 'accountNumber'>;
}

/**
 * An absent name matches nothing; without the check, an `undefined` claimant would be found in a
 * list that holds an `undefined` username.
 */
const isOneOf = (name: string | undefined, names: (string | undefined)[]) =>
  Boolean(name) && names.includes(name);

/** Whether the other side has filed the dispute of a trade, as far as the names tell. */
export const isFiledByOther = (
  { claimant_name: claimant, respondent_name: respondent }: TradeDispute,
  { is_buyer: isBuyer, buyer_name, buyer_username, seller_username }: P2PTrade,
): boolean => {
  const [buyer, seller] = [[buyer_name, buyer_username], [seller_username]];
  // Either sign is enough: the claimant bears a name of the other side, or the respondent bears
  // one of the user's own. When no name matches, the answer is false.
  return isOneOf(claimant, isBuyer ? seller : buyer) || isOneOf(respondent, isBuyer ? buyer : seller);
};

const REFERENCES: Record<string, string> = { '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

/**
 * The ampersand goes first, or those of the other references would be escaped again and `<` would
 * end as `&amp;lt;`. Null and undefined give an empty text.
 */
const escaped = (value: unknown) =>
  String(value ?? '')
    .replace(/&/g, '&amp;')
    .replace(/[<>"']/g, (letter) => REFERENCES[letter] ?? letter);

/**
 * The letter to the other side that opens a dispute in the trade's chat; empty when nothing is to be written.
 */
export const disputeMessages = ({ disputeData, tradeData, offer, bankAccounts }: DisputeFacts): string => {
  if (!disputeData || !tradeData) return '';
  const payment = isBankTransfer(offer)
    ? `
      <p><strong>Payment Details</strong><br />
      Payment Channel: Bank Account<br />
      Account Name: ${escaped(bankAccounts.accountHolderName)}<br />
      Bank Name: ${escaped(bankAccounts.bankName)}<br />
      Account Number: ${escaped(bankAccounts.accountNumber)}
      </p>`
    : '<div></div>';
  // `payment` is markup already, with its values escaped above; escaping it here would show its
  // tags as text.
  return `
      <p>Hi <strong>${escaped(disputeData.respondent_name)}</strong>,</p>
      <p>${escaped(disputeData.claimant_name)} has filed a dispute about the “Sell USDT Trade” with reference No “${escaped(tradeData.id)}.”</p>
      <p>Please see details of the transaction below:</p>
      <p>
        Deposit Amount (Local Currency): <strong>${escaped(tradeData.fiat_currency_code)} ${escaped(tradeData.fiat)}</strong><br />
        Deposit Amount (USDT): <strong>${escaped(tradeData.crypto_amount)}</strong><br />
        Depositor Name: <strong>${escaped(tradeData.buyer_name)}</strong>
      </p>
      ${payment}
      <p>Please, note that you will not be credited until this dispute has been resolved.</p>
      <p><strong>Possible Resolutions</strong></p>
      <ul>
        <li>Please, return to the dispute chat with your proof of payment, it should be an easily verifiable document. Proof of payment can be a screenshot from your banking app, your bank statement (you can cover private/sensitive details), email alert, etc.</li>
        <li>If you did not make full payment, please pay the full amount.</li>
        <li>If you agree that the funds were not sent, please reply to this message with an instruction for us to cancel this transaction.</li>
      </ul>
      <p>If you do not respond to the dispute chat within 3hours, the transaction will be resolved in favor of the disputer.</p>
      <p>Please, make sure you reply to all.</p>
      <p>Regards,<br />QuimbelSarnix Team</p>
    `;
};
