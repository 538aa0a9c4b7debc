/*
 * Lets the user choose whether rewards are paid in the dollar token or in a local one. The chosen
 * value, the saving state and the error come from the `refer` object. A tap only calls
 * `setPayout`, and the radio buttons move when `payout` itself changes. While a choice is being
 * saved both options are disabled and dimmed, so a second choice cannot cross the first.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { ReferralPayoutPreference } from '../../data/referralRecords';
import type { useReferEarn } from '../../hooks/useReferEarn';
import { Section } from './Section';

interface PayoutCardProps {
  refer: ReturnType<typeof useReferEarn>;
  /** The code of the user's own currency, where rewards can be paid in it. */
  localCode?: string;
}

/** The choice of the currency in which rewards are paid. */
export const PayoutCard = ({ refer, localCode }: PayoutCardProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // No choice is kept in this component, so `payout` alone decides which option is marked.
  const { payout, saving } = refer;
  // A plain function that returns an element, not a component: it is called during rendering and
  // one of its calls is conditional, so it must not use hooks.
  const option = (value: ReferralPayoutPreference, title: string, text: string) => {
    // If `payout` equals neither value, no option is marked. The same happens when it is 'local'
    // but `localCode` is missing, because the local option is then not drawn.
    const isChosen = payout === value;
    return (
      <TouchableOpacity
        role="radio"
        aria-checked={isChosen}
        aria-disabled={saving}
        disabled={saving}
        style={[styles.option, isChosen && styles.chosen, saving && styles.waiting]}
        onPress={() => void refer.setPayout(value)}
      >
        <Ionicons
          name={isChosen ? 'radio-button-on' : 'radio-button-off'}
          size={hp(2.6)}
          color={isChosen ? colors.primary : colors.lightGray}
        />
        <View style={styles.texts}>
          <Text style={texts.strong}>{title}</Text>
          <Text style={texts.note}>{text}</Text>
        </View>
      </TouchableOpacity>
    );
  };
  // The spinner beside the title covers both loading and saving, and its spoken label says
  // "Saving" when both apply. The local option is titled by its code plus a "q", so 'EUR' becomes
  // "EURq".
  return (
    <Section
      title="Get paid in"
      text="Change it any time before the 15th to apply it to this month's payout."
      beside={
        saving || refer.payoutLoading ? (
          <ActivityIndicator size="small" color={colors.primary} aria-label={saving ? 'Saving' : 'Loading'} />
        ) : null
      }
    >
      <View role="radiogroup" aria-label="Get paid in" style={styles.options}>
        {option('usd', 'USDq', "The platform's dollar stablecoin.")}
        {localCode ? option('local', `${localCode}q`, 'Converted to your local currency token.') : null}
      </View>
      <ErrorText message={refer.payoutError} />
    </Section>
  );
};

/**
 * `chosen` and `waiting` come after `option` in the style list, so the border color of `chosen`
 * replaces the plain one. Both can apply at once while a choice is being saved.
 */
const createStyles = themed(({ colors }) => ({
  options: { gap: hp(1), marginTop: hp(1.4) },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    minHeight: 60,
    paddingHorizontal: wp(3.5),
    paddingVertical: hp(1.1),
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: 14,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.focusBg },
  waiting: { opacity: 0.5 },
  texts: { flex: 1, gap: 2 },
}));
