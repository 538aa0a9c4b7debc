/*
 * Draws a heading and a card whose content depends on `isDisputed`: the status, ID and user's note
 * of the dispute, or one sentence that there is none. The flag alone chooses the branch, and the
 * record only fills it.
 */
import { Text, View } from 'react-native';
import { Capitals } from '@/platform/Capitals';
import type { TradeDispute } from '../../../data/tradeRecords';
import { InfoRow } from './InfoRow';
import { useTradeDetailStyles } from './tradeDetailStyles';

interface TradeDisputeSectionProps {
  isDisputed: boolean;
  /**
   * May be undefined even while `isDisputed` is true. The status then reads 'Pending Review', as
   * it does for an empty status, and the note is left out together with the border above it.
   */
  dispute: TradeDispute | undefined;
  externalStatus: string | undefined;
}

/** The state of a dispute. A completed trade has no open dispute any more. */
export const TradeDisputeSection = ({ isDisputed, dispute, externalStatus }: TradeDisputeSectionProps) => {
  const styles = useTradeDetailStyles();
  // Tested before `isDisputed`, so a completed trade shows no section even if the flag is still
  // set.
  if (externalStatus === 'completed') return null;
  return (
    <View style={styles.section}>
      <Capitals
        role="heading"
        aria-level={2}
        style={[styles.sectionTitle, isDisputed && styles.openDisputeTitle]}
      >
        {isDisputed ? 'Active Dispute' : 'Dispute Information'}
      </Capitals>
      <View style={[styles.card, isDisputed && styles.openDispute]}>
        {isDisputed ? (
          <>
            <InfoRow label="Dispute Status" value={dispute?.status || 'Pending Review'} />
            <InfoRow
              label="Dispute ID"
              value={dispute?.id}
              copyable
              hasBorder={Boolean(dispute?.user_note)}
            />
            {dispute?.user_note ? (
              <View style={styles.note}>
                <Text style={styles.noteLabel}>User Notes:</Text>
                <Text style={styles.noteText}>{dispute.user_note}</Text>
              </View>
            ) : null}
          </>
        ) : (
          <Text style={styles.noDispute}>Currently this trade does not have any active disputes.</Text>
        )}
      </View>
    </View>
  );
};
