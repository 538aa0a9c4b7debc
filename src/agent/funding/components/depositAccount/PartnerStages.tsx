/*
 * Holds the two texts around the visit to the partner's page: a notice before it and a waiting
 * text during or after it. Both only draw; opening the page and noticing its end are left to the
 * caller. The notice changes with the step of the handoff, while the waiting text is the same for
 * both steps.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import type { Handoff } from '../../rules/depositAccountRules';

/**
 * Each text completes the sentence that ends in "payment partner to", so it starts with a verb in
 * lower case and brings its own full stop. The Record type makes a new step without a text fail to
 * compile.
 */
const PURPOSE: Record<Handoff['step'], string> = {
  kyc: "confirm your identity. It's a quick one-time check.",
  agreement: 'review and accept the account terms.',
};

/**
 * The sentences double as React keys, so they must differ from one another.
 */
const POINTS = [
  "The page will look different. That's expected, it's our partner's secure flow.",
  'Your information is encrypted and handled by our partner. QuimbelSarnix never sees your documents.',
  "When you're done, close the page and we'll continue here automatically.",
];

/** Shown before the partner's page opens: what the page is for, and why it looks different. */
export const HandoffNotice = ({ step }: { step: Handoff['step'] }) => {
  const styles = useStyles(createStyles);
  const shared = useTransferStyles();
  const texts = useTexts();
  const { colors } = useTheme();
  // The card's look comes from the shared transfer styles, and only the spacing is added here.
  return (
    <View style={styles.block}>
      <Text role="heading" style={texts.heading}>
        {"You're being taken to our verification partner"}
      </Text>
      <Text style={texts.lead}>
        {`To set up your deposit account, we'll securely hand you off to our regulated payment partner to ${PURPOSE[step]}`}
      </Text>
      <View style={[shared.card, styles.points]}>
        {POINTS.map((point) => (
          <View key={point} style={styles.point}>
            <Ionicons name="shield-checkmark-outline" size={hp(2.4)} color={colors.primary} />
            <Text style={[texts.lead, styles.pointText]}>{point}</Text>
          </View>
        ))}
      </View>
    </View>
  );
};

/** Shown while the partner's page is open, and after it was closed early. */
export const PartnerWait = () => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  // There is no button here, though the text speaks of tapping continue: the screen around it has
  // to provide one.
  return (
    <View style={styles.block}>
      <Text role="heading" style={texts.heading}>
        Finish verifying with our partner
      </Text>
      <Text style={texts.lead}>
        {
          "Complete the steps on the partner's page. If you closed it early, tap continue and we'll pick up where you left off."
        }
      </Text>
    </View>
  );
};

/**
 * flex: 1 on the point text makes long sentences wrap beside the icon instead of running past the
 * card.
 */
const createStyles = themed(() => ({
  block: { gap: hp(1.6) },
  points: { gap: hp(2), padding: wp(4) },
  point: { flexDirection: 'row', gap: wp(3) },
  pointText: { flex: 1 },
}));
