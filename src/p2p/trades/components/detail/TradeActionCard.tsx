/*
 * Draws one card from an instruction and a description, either of which may be empty. The `kind`
 * of the description picks the form: 'text' gives a plain paragraph, and other kinds go to `Done`,
 * which adds a check mark.
 */
import { Text, View } from 'react-native';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { Ionicons } from '@/platform/Ionicons';
import type { TradeDescription } from '../../rules/tradeTexts';
import { useTradeDetailStyles } from './tradeDetailStyles';

const LATER = 'It will take a few minutes for the balance to show in the account.';

const Done = ({ kind, text }: TradeDescription) => {
  const styles = useTradeDetailStyles();
  // Only 'received' makes the text bold and adds the note about the balance; other kinds that
  // reach `Done` show the text alone.
  const isReceived = kind === 'received';
  return (
    <View style={styles.done}>
      <Ionicons name="checkmark-circle" size={24} color={STATUS_COLORS.success} />
      <Text style={styles.doneText}>
        <Text style={isReceived && styles.bold}>{text}</Text>
        {isReceived ? (
          <>
            {'\n\n'}
            <Text style={styles.bold}>Note: </Text>
            {LATER}
          </>
        ) : null}
      </Text>
    </View>
  );
};

interface TradeActionCardProps {
  instruction: string;
  description: TradeDescription;
}

/** Tells the user what to do next, or how the trade has ended. */
export const TradeActionCard = ({ instruction, description }: TradeActionCardProps) => {
  const styles = useTradeDetailStyles();
  const { kind, text } = description;
  // Both empty means no card, whatever `kind` is. With an instruction and an empty 'text'
  // description, the instruction stands alone.
  if (!instruction && !text) return null;
  return (
    <View style={[styles.section, styles.card, styles.told]}>
      {instruction ? <Text style={styles.instruction}>{instruction}</Text> : null}
      {kind === 'text' && text ? (
        <Text style={[styles.description, instruction ? styles.underInstruction : null]}>{text}</Text>
      ) : null}
      {kind === 'text' ? null : <Done {...description} />}
    </View>
  );
};
