/*
 * Shows how a transfer ended, or that its end is still open. The pending flag steers the whole
 * view: it swaps badge, icon colour and heading, adds the note and takes away the link. Nothing is
 * stored here, so a caller moves from the open state to the final one by rendering again with
 * pending off.
 */
import { Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { STATUS } from '@/platform/toldAtOnce';
import { LargeSum } from '@/ui/LargeSum';
import { useTexts } from '../texts';
import { LinkLine } from '../LinkLine';

interface SuccessStepProps {
  /**
   * Shown only when pending is off; until then the heading reads Processing, so a title that
   * speaks of success cannot appear too early.
   */
  title: string;
  amount: string;
  /**
   * An empty string counts as missing, so no blank line is drawn for it.
   */
  detail?: string;
  /** Missing while it is not known yet where the link leads; its place is kept. */
  againLabel: string | undefined;
  /**
   * Can run only when pending is off and againLabel is not empty, because the link is drawn under
   * just those conditions.
   */
  onAgain: () => void;
  /** Whether nobody knows yet if the money has moved. */
  pending?: boolean;
  /** Tells where the person will see how it ended. */
  pendingNote?: string;
}

/** The result of a transfer. */
export const SuccessStep = ({
  title,
  amount,
  detail,
  againLabel,
  onAgain,
  pending = false,
  pendingNote = 'This is taking longer than usual. Check Activity in a minute before you send again.',
}: SuccessStepProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <View style={styles.block}>
      <View {...STATUS} style={styles.told}>
        <View style={[styles.badge, pending && styles.pendingBadge]}>
          <Ionicons
            name={pending ? 'time-outline' : 'checkmark'}
            size={hp(5)}
            color={pending ? colors.warning : colors.success}
          />
        </View>
        <Text role="heading" style={styles.caption}>
          {pending ? 'Processing' : title}
        </Text>
        <LargeSum text={amount} size={hp(3.8)} style={styles.amount} />
        {detail ? <Text style={[texts.lead, styles.centred]}>{detail}</Text> : null}
        {pending ? <Text style={[texts.lead, styles.centred, styles.note]}>{pendingNote}</Text> : null}
      </View>
      {pending ? null : (
        <View style={[styles.note, styles.link]}>
          {againLabel ? <LinkLine title={againLabel} onPress={onAgain} /> : null}
        </View>
      )}
    </View>
  );
};

/**
 * Here pendingBadge has to follow badge in the style array, since the later background wins. The
 * badge is round because its radius, hp(5), is half its side of hp(10). The minHeight of link
 * keeps the row 44 high while againLabel is missing, so the centred block does not jump when the
 * label arrives.
 */
const createStyles = themed(({ colors, typography }) => ({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  told: { alignItems: 'center' },
  badge: {
    width: hp(10),
    height: hp(10),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: hp(5),
    backgroundColor: colors.successLight,
  },
  pendingBadge: { backgroundColor: colors.warningLight },
  caption: { marginTop: hp(2.5), color: colors.textMuted, fontSize: typography.sizes.lg },
  amount: { marginVertical: hp(0.8), textAlign: 'center' },
  centred: { textAlign: 'center' },
  note: { marginTop: hp(2.5) },
  link: { minHeight: 44 },
}));
