import { ActivityIndicator } from 'react-native';
import { Group, SectionLabel } from '@/agent/core/components/transfer/Group';
import type { LinkedCard } from '@/agent/core/data/records/payments';
import { LinkLine } from '@/agent/funding/components/LinkLine';
import { cardLabel } from '@/agent/funding/rules/paymentRailRules';
import { useTheme } from '@/core/theme/ThemeContext';
import { OptionRow } from './OptionRow';

interface CardChoiceProps {
  cards: LinkedCard[];
  isLoading: boolean;
  selected: string | undefined;
  onSelect: (id: string) => void;
  onAdd: () => void;
}

/** The debit card that a payout goes to. */
export const CardChoice = ({ cards, isLoading, selected, onSelect, onAdd }: CardChoiceProps) => {
  const { colors } = useTheme();
  return (
    <>
      <SectionLabel>Card to pay out to</SectionLabel>
      <Group>
        {isLoading ? (
          <ActivityIndicator color={colors.primary} style={{ minHeight: 56 }} aria-label="Loading cards" />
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
      </Group>
    </>
  );
};
