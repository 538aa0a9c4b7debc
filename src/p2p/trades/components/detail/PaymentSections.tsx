/*
 * Shows two cards: how to pay, and who the other side is. Both take the total from tradeValues and
 * end with the same reference row. The trade may still be undefined; the payment lines are then
 * left out, while the other rows stay and InfoRow shows an empty value.
 */
import type { OfferDetail } from '../../../data/offerRecords';
import type { P2PTrade } from '../../../data/tradeRecords';
import { paymentLines, type OfferBankAccount } from '../../rules/paymentDetails';
import { tradeValues } from '../../rules/tradeTexts';
import { InfoRow } from './InfoRow';
import { TradeSection } from './TradeSection';

interface PaymentSectionsProps {
  trade: P2PTrade | undefined;
  offer: OfferDetail | undefined;
  bankAccount: OfferBankAccount;
  isBuyer: boolean;
}

/** The amount that the buyer pays, where to pay it, and the name of the other side. */
export const PaymentSections = ({ trade, offer, bankAccount, isBuyer }: PaymentSectionsProps) => {
  const { total, method } = tradeValues(trade, offer);
  // One element placed in both cards. It has no line below, so it must stay the last row in each.
  const reference = (
    <InfoRow label="Reference Message" value={trade?.reference_message} copyable hasBorder={false} />
  );
  // Labels from paymentLines serve as keys and have to differ from one another.
  return (
    <>
      <TradeSection title="Payment Details" subtitle={method}>
        {trade
          ? paymentLines(trade, offer, bankAccount).map((line) => (
              <InfoRow key={line.label} {...line} copyable />
            ))
          : null}
        <InfoRow label="Total Amount" value={total} copyable />
        {reference}
      </TradeSection>
      <TradeSection title={isBuyer ? 'Seller Details' : 'Buyer Details'}>
        <InfoRow label="Name" value={isBuyer ? trade?.seller_username : trade?.buyer_name} copyable />
        <InfoRow label="Total Amount" value={total} />
        {reference}
      </TradeSection>
    </>
  );
};
