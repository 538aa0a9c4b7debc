import type { Amount } from '@/core/data/read';
import { formatCurrency } from '@/ui/format';
import { formatCardNumber, writtenTime, type ActiveCard } from './cardDisplay';
import { UNKNOWN } from './cardTab';

export interface CardFact {
  label: string;
  value?: string;
  /**
   * The text that the row's button copies; an empty one cannot be copied yet. Without this there is no button.
   */
  copied?: string;
  /** The name of the field, for the message that it was copied. */
  field: string;
  isSecret?: boolean;
  isGood?: boolean;
  numberOfLines?: number;
}

/** The name of a field in the message that it was copied: "postalCode" reads Postal Code. */
export const fieldName = (field: string) =>
  field.replace(/[A-Z]/g, ' $&').replace(/^./, (letter) => letter.toUpperCase());

const copyable = (label: string, field: string, value = ''): CardFact => ({
  label,
  field,
  value,
  copied: value,
});

/** A text on two lines, the first of which is the longer one. */
const halved = (text: string) => {
  const middle = Math.ceil(text.length / 2);
  return [text.slice(0, middle), text.slice(middle)].filter(Boolean).join('\n');
};

interface Secrets {
  number: string;
  code: string;
}

const virtualFacts = ({ card_detail: card }: ActiveCard, { number, code }: Secrets): CardFact[] => [
  {
    label: 'Card Number',
    field: 'cardNumber',
    value: number ? formatCardNumber(number) : `XXXX XXXX XXXX ${card.card_number || '0000'}`,
    copied: number,
    isSecret: true,
  },
  ...(code ? [{ ...copyable('CVV', 'cvv', code), isSecret: true }] : []),
  copyable('Expiry Date', 'expiryDate', [card.exp_month, card.exp_year].filter(Boolean).join('/')),
];

/** The rows of a card's panel, in their order. */
export const cardFacts = (card: ActiveCard, balance: Amount | undefined, secrets: Secrets): CardFact[] => {
  const { card_detail: detail, card_type } = card;
  const id = String(detail.id);
  const number = detail.card_number ?? '';
  return [
    copyable('Card Name', 'nameOnCard', card.name_on_card),
    ...(card_type === 'virtual'
      ? virtualFacts(card, secrets)
      : [
          {
            ...copyable('Card Number', 'cardNumber', number),
            value: formatCardNumber(number),
            isSecret: true,
          },
        ]),
    copyable('Card Balance', 'cardBalance', balance === undefined ? UNKNOWN : `$${formatCurrency(balance)}`),
    { label: 'Purchased At', field: 'purchasedAt', value: writtenTime(card.created_at) },
    { ...copyable('Address', 'address', card.address), numberOfLines: 3 },
    copyable('Country', 'country', card.country),
    copyable('City', 'city', card.city),
    copyable('State', 'state', card.state),
    copyable('Postal Code', 'postalCode', card.postal_code),
    { label: 'Status', field: 'status', value: detail.status, isGood: true },
    { ...copyable('Card ID', 'cardId', id), value: halved(id) },
  ];
};
