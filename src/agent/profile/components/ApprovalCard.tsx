/*
 * Draws one approval request as a card: its status, the sum, the receiver, the reason and its
 * dates. The request comes in as a prop and is only read here; the functions in the approvals
 * rules turn its raw fields into display values. Facts that may be missing get a dimmed text in
 * their place, while the currency and the expiry rows are left out when they don't apply.
 */
import { Text, View } from 'react-native';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { rowTime } from '@/agent/core/rules/formats';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { FactRow } from '@/ui/FactRow';
import { LargeSum } from '@/ui/LargeSum';
import type { ApprovalRequest } from '../data/approvals';
import {
  approvalAmount,
  approvalCurrency,
  approvalReason,
  approvalReceiver,
  approvalStatus,
  approvalType,
} from '../rules/approvals';

/** A text of any length under its label; while there is none, `none` stands in its place, dimmed. */
const TextRow = ({ label, text, none }: { label: string; text?: string; none: string }) => {
  // The fallback uses || and not ??, so an empty text counts as missing too. The dimmed style
  // comes last in the array because it has to override the colour and weight set by texts.strong.
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <View style={styles.row}>
      <Text style={texts.note}>{label}</Text>
      <Text style={[texts.strong, styles.value, !text && styles.none]}>{text || none}</Text>
    </View>
  );
};

/** All facts about a payment that an agent has asked for. */
export const ApprovalCard = ({ request }: { request: ApprovalRequest }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const shared = useTransferStyles();
  // One expiresAt serves two rows: a pending request shows it as "Expires", an expired one as
  // "Expired", and with another status neither row appears.
  const { status, recipientEmail, expiresAt } = request;
  const currency = approvalCurrency(request);
  // Carries the text together with a held flag; the flag changes the label from the agent's reason
  // to why the payment is waiting.
  const reason = approvalReason(request);
  // When this is empty, the row shows "No wallet given", dimmed and not selectable, so that the
  // placeholder can't be copied as if it were an address. The label above it depends on
  // recipientEmail instead.
  const receiver = approvalReceiver(request);
  return (
    <View style={[shared.card, styles.card]}>
      <View style={styles.head}>
        <Text style={texts.label}>Payment request</Text>
        <StatusBadge {...approvalStatus(status)} />
      </View>
      <LargeSum text={approvalAmount(request)} size={hp(3.6)} width={wp(82)} />
      {currency ? <Text style={texts.note}>{currency}</Text> : null}
      <View style={styles.rows}>
        <View style={styles.row}>
          <Text style={texts.note}>{recipientEmail ? 'Recipient' : 'Recipient wallet'}</Text>
          <Text selectable={Boolean(receiver)} style={[texts.link, styles.value, !receiver && styles.none]}>
            {receiver || 'No wallet given'}
          </Text>
        </View>
        <TextRow
          label={reason.held ? "Why it's waiting" : 'Reason from the agent'}
          text={reason.text}
          none="No reason given"
        />
        <FactRow line="above" label="Type" value={approvalType(request.transactionType)} />
        <FactRow line="above" label="Requested" value={rowTime(request.createdAt)} />
        {status === 'pending' ? <FactRow line="above" label="Expires" value={rowTime(expiresAt)} /> : null}
        {status === 'expired' ? <FactRow line="above" label="Expired" value={rowTime(expiresAt)} /> : null}
      </View>
    </View>
  );
};

/**
 * The line between rows is a top border, in step with the line="above" given to the FactRows, so
 * the last row leaves no line at the card's bottom edge.
 */
const createStyles = themed(({ colors }) => ({
  card: { paddingHorizontal: wp(4), paddingTop: hp(1.8), paddingBottom: hp(0.6) },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: wp(2),
    marginBottom: hp(0.8),
  },
  rows: { marginTop: hp(1.4) },
  row: { paddingVertical: hp(1.1), borderTopWidth: 1, borderTopColor: colors.border },
  value: { marginTop: hp(0.3) },
  none: { color: colors.textMuted, fontWeight: 'normal' },
}));
