/*
 * Renders the people who were paid before as radio rows, each with a button that removes it after
 * a question. The list, its loading and failure flags and the chosen id come from the parent, and
 * taps go back through the callbacks, so nothing is stored here. Spinner, error and rows are
 * tested separately: rows that are already there stay on the screen while another read runs or has
 * failed.
 */
import { Spinner } from '@/agent/core/components/Spinner';
import { Group, SectionLabel } from '@/agent/core/components/transfer/Group';
import type { PayoutRecipient } from '@/agent/core/data/records/payments';
import { useFirstRows } from '@/agent/core/hooks/useFirstRows';
import { useScreen } from '@/core/navigation/useScreen';
import { hp, wp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ErrorState } from '@/ui/ErrorState';
import { recipientTitle } from '../../rules/bankDetails';
import { OptionRow } from './OptionRow';

interface SavedRecipientsProps {
  recipients: PayoutRecipient[];
  isLoading: boolean;
  hasFailed: boolean;
  onRetry: () => void;
  /**
   * The id of the chosen recipient. With undefined, no row is checked.
   */
  selected: string | undefined;
  onSelect: (id: string) => void;
  onRemove: (id: string) => void;
}

/** Lets the person choose somebody who was paid before. */
export const SavedRecipients = ({
  recipients,
  isLoading,
  hasFailed,
  onRetry,
  selected,
  onSelect,
  onRemove,
}: SavedRecipientsProps) => {
  const { colors } = useTheme();
  const screen = useScreen();
  // Only these rows are drawn, while the length of the full `recipients` decides whether the group
  // appears.
  const firstRecipients = useFirstRows(recipients);
  // The default label steps in only for an undefined one. `onRemove` hangs on the destructive
  // button alone, so keeping the recipient calls nothing.
  const askToRemove = ({ id, label = 'This recipient' }: PayoutRecipient) =>
    screen.showAlert('Remove recipient?', `${label} will be removed. You can add it again later.`, [
      { text: 'Keep it', style: 'cancel' },
      { text: 'Remove', style: 'destructive', onPress: () => onRemove(id) },
    ]);
  return (
    <>
      <SectionLabel>Send to</SectionLabel>
      {isLoading ? <Spinner isPart label="Loading recipients" /> : null}
      {hasFailed ? (
        <ErrorState
          isPart
          title="Couldn't load your saved bank details"
          message="Check your connection and try again."
          onRetry={onRetry}
        />
      ) : null}
      {recipients.length > 0 ? (
        <Group>
          {firstRecipients.map((recipient) => {
            // Missing or empty parts are filtered out before the join, so a recipient with only a
            // masked account shows no stray dot.
            const { id, beneficiaryName, maskedAccount } = recipient;
            return (
              <OptionRow
                key={id}
                role="radio"
                checked={id === selected}
                title={recipientTitle(recipient)}
                text={[beneficiaryName, maskedAccount].filter(Boolean).join(' · ')}
                onPress={() => onSelect(id)}
                action={
                  <TouchableOpacity
                    role="button"
                    aria-label={`Remove ${recipient.label ?? 'recipient'}`}
                    style={{ minWidth: 44, minHeight: 44, padding: wp(3), justifyContent: 'center' }}
                    onPress={() => askToRemove(recipient)}
                  >
                    <Ionicons name="trash-outline" size={hp(2.3)} color={colors.textMuted} />
                  </TouchableOpacity>
                }
              />
            );
          })}
        </Group>
      ) : null}
    </>
  );
};
