/*
 * Shows the linked debit cards as radio rows, with a line for adding one. The parent loads the
 * cards and keeps the choice; this component reports the uuid of the pressed card and draws the
 * mistake, if there is one.
 */
import { View } from 'react-native';
import { LinkLine } from '@/agent/core/components/LinkLine';
import { Spinner } from '@/agent/core/components/Spinner';
import { Group, RowError, SectionLabel } from '@/agent/core/components/transfer/Group';
import type { LinkedCard } from '@/agent/core/data/records/payments';
import { cardLabel } from '@/agent/core/rules/paymentRailRules';
import { ErrorState } from '@/ui/ErrorState';
import { useFocusFor } from '@/ui/FormScrollView';
import type { FieldMark } from '@/ui/mistakes';
import { OptionRow } from './OptionRow';

interface CardChoiceProps extends FieldMark {
  cards: LinkedCard[];
  isLoading: boolean;
  hasFailed: boolean;
  onRetry: () => void;
  /**
   * Holds a card's uuid; with undefined, or an id that isn't in the list, no row is ticked.
   */
  selected: string | undefined;
  onSelect: (id: string) => void;
  onAdd: () => void;
}

/** Asks for the debit card that receives a payout. */
export const CardChoice = ({
  cards,
  isLoading,
  hasFailed,
  onRetry,
  selected,
  onSelect,
  onAdd,
  error,
  focusFor,
}: CardChoiceProps) => {
  // Called before the early return, as hooks must be. The ref covers the whole part, as there is
  // no single input to go to.
  const { whole } = useFocusFor(focusFor);
  if (hasFailed) {
    return (
      <ErrorState
        isPart
        title="Couldn't load your cards"
        message="Check your connection and try again."
        onRetry={onRetry}
      />
    );
  }
  // The line for adding a card stands outside the loading switch, so it can be used while the
  // cards still load. Its wording depends on whether there are any yet.
  return (
    <View ref={whole}>
      <SectionLabel>Card to pay out to</SectionLabel>
      <Group>
        {isLoading ? (
          <Spinner isPart label="Loading cards" />
        ) : (
          cards.map((card) => (
            <OptionRow
              key={card.uuid}
              role="radio"
              checked={card.uuid === selected}
              title={cardLabel(card)}
              onPress={() => onSelect(card.uuid)}
            />
          ))
        )}
        <LinkLine title={cards.length > 0 ? 'Add another card' : 'Add a debit card'} onPress={onAdd} />
        {error ? <RowError message={error} /> : null}
      </Group>
    </View>
  );
};
