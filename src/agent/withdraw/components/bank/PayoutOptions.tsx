/*
 * Offers the payout methods of a quote as radio rows, each with its settlement text and net
 * amount. The list is taken in the order given, and the first place alone earns the 'Best' mark,
 * so sorting must happen before it gets here.
 */
import { Group, SectionLabel } from '@/agent/core/components/transfer/Group';
import type { OfframpQuoteOption } from '@/agent/core/data/records/payments';
import { settlementLabel } from '../../rules/offramp';
import { OptionRow } from './OptionRow';
import { payoutText } from './PayoutSummary';

interface PayoutOptionsProps {
  /** The options, the best one first. */
  options: OfframpQuoteOption[];
  /**
   * Compared by identity, so it must be one of the objects in `options`; an equal copy would leave
   * all radios off.
   */
  selected: OfframpQuoteOption | undefined;
  currency: string;
  /**
   * Gets the option's payment method, not the option. It can be undefined, in which case the row's
   * key falls back to its place.
   */
  onSelect: (method: string | undefined) => void;
}

/** The ways in which a payout can arrive; nothing is drawn if there is only one. */
export const PayoutOptions = ({ options, selected, currency, onSelect }: PayoutOptionsProps) =>
  options.length > 1 ? (
    <>
      <SectionLabel>Payout</SectionLabel>
      <Group>
        {options.map((option, place) => (
          <OptionRow
            key={option.paymentMethod ?? place}
            role="radio"
            checked={option === selected}
            title={`${option.paymentMethodLabel ?? option.paymentMethod}${place === 0 ? '  ·  Best' : ''}`}
            text={settlementLabel(option)}
            value={payoutText(option.netPayout, currency)}
            onPress={() => onSelect(option.paymentMethod)}
          />
        ))}
      </Group>
    </>
  ) : null;
