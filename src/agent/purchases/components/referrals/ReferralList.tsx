import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { formatDecimals } from '@/agent/core/rules/numbers';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import type { RewardCurrency } from '../../data/referralRecords';
import type { useReferEarn } from '../../hooks/useReferEarn';
import { REFERRAL_FILTERS } from '../../rules/referralRules';
import { ReferralRow } from './ReferralRow';

type Refer = ReturnType<typeof useReferEarn>;

const Filters = ({ status, setStatus }: Pick<Refer, 'status' | 'setStatus'>) => {
  const styles = useStyles(createStyles);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.filters}
      contentContainerStyle={styles.chips}
    >
      {REFERRAL_FILTERS.map(({ label, value }) => {
        const isChosen = value === status;
        return (
          <TouchableOpacity
            key={label}
            role="button"
            aria-selected={isChosen}
            style={[styles.chip, isChosen && styles.chosenChip]}
            onPress={() => setStatus(value)}
          >
            <Text style={[styles.chipText, isChosen && styles.chosenText]}>{label}</Text>
          </TouchableOpacity>
        );
      })}
    </ScrollView>
  );
};

const NextPage = ({ refer }: { refer: Refer }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  if (refer.loadingMore) {
    return <ActivityIndicator color={colors.primary} aria-label="Loading more" style={styles.more} />;
  }
  return (
    <>
      {refer.hasMoreFailed ? (
        <Text role="alert" style={[texts.lead, styles.told]}>
          {"Couldn't load more. Try again."}
        </Text>
      ) : null}
      <TouchableOpacity role="button" style={styles.more} onPress={refer.loadMore}>
        <Text style={texts.link}>Show more</Text>
      </TouchableOpacity>
    </>
  );
};

/** The people who signed up with the user's link. */
export const ReferralList = ({ refer, currency }: { refer: Refer; currency: RewardCurrency }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const card = useCardStyle();
  const { referrals, status } = refer;

  const content = () => {
    if (refer.listLoading) return <Spinner />;
    if (refer.listError) {
      return (
        <ErrorState
          isPart
          title="Couldn't load your referrals."
          message="Pull down to retry."
          onRetry={() => void refer.refresh()}
        />
      );
    }
    if (referrals.length === 0) {
      return status ? (
        <EmptyState isPart icon="people-outline" title="Nobody here with this status." subtitle="" />
      ) : (
        <EmptyState
          isPart
          icon="people-outline"
          title="No referrals yet."
          subtitle="Share your link to get started."
        />
      );
    }
    return referrals.map((referral, index) => (
      <View key={index} style={index > 0 && styles.divided}>
        <ReferralRow referral={referral} currency={currency} />
      </View>
    ));
  };

  return (
    <View>
      <Text role="heading" style={[texts.section, styles.heading]}>
        Your referrals
        {refer.listLoading || refer.listError ? null : (
          <Text style={texts.lead}>{`  ${formatDecimals(refer.total, 0)}`}</Text>
        )}
      </Text>
      <Filters status={status} setStatus={refer.setStatus} />
      <View style={[card, styles.card]}>
        {content()}
        {refer.hasMore && !refer.listError ? <NextPage refer={refer} /> : null}
      </View>
    </View>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  heading: { marginTop: hp(1) },
  filters: { flexGrow: 0, marginHorizontal: -wp(5), marginVertical: hp(1.2) },
  chips: { gap: wp(2), paddingHorizontal: wp(5) },
  chip: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: wp(4),
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: 22,
    backgroundColor: colors.surface,
  },
  chosenChip: { borderColor: colors.primary, backgroundColor: colors.primary },
  chipText: { color: colors.text, fontSize: typography.sizes.base, fontWeight: '600' },
  chosenText: { color: colors.onPrimary },
  card: { paddingHorizontal: wp(4) },
  told: { paddingVertical: hp(2.4), textAlign: 'center' },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.border },
  more: { minHeight: 48, alignItems: 'center', justifyContent: 'center' },
}));
