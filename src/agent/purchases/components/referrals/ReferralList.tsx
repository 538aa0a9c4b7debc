/*
 * Draws the user's referrals as a card that can be filtered by status and grows page by page, from
 * the state that useReferEarn hands over. The list keeps no state itself: chips, retry and "Show
 * more" call back into that hook, and its new values bring the next render. content() picks one of
 * spinner, error, empty message or rows, and NextPage follows it while there is more to load. The
 * chips stay on screen in all these cases, so a filter that finds nobody can still be changed.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { Chips } from '@/agent/core/components/Chips';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { formatDecimals } from '@/agent/core/rules/numbers';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ALERT } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import type { RewardCurrency } from '../../data/referralRecords';
import type { useReferEarn } from '../../hooks/useReferEarn';
import { REFERRAL_FILTERS } from '../../rules/referralRules';
import { ReferralRow } from './ReferralRow';

/**
 * Follows the hook's return value, so a field renamed there shows up here as a type error.
 */
type Refer = ReturnType<typeof useReferEarn>;

const NextPage = ({ refer }: { refer: Refer }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  // The spinner takes the button's place, so loadMore cannot be pressed again from here while a
  // page is on its way.
  if (refer.loadingMore) return <Spinner isPart label="Loading more" />;
  // After a failed page the button stays below the message, and pressing it is the retry.
  return (
    <>
      {refer.hasMoreFailed ? (
        <Text {...ALERT} style={[texts.lead, styles.told]}>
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
    // Loading and failure are tested before the length: in those states an empty array does not
    // tell that there are no referrals.
    if (refer.listLoading) return <Spinner isPart />;
    if (refer.listError) {
      return (
        <ErrorState
          isPart
          title="Couldn't load your referrals"
          message="Pull down to retry."
          onRetry={() => void refer.refresh()}
        />
      );
    }
    // Without a chosen status, an empty list means that nobody has signed up yet; with one, it
    // tells only about that status.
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
    // Rows are matched by position, not by person, so state kept inside a row would stay with the
    // place. The first row gets no line above it.
    return referrals.map((referral, index) => (
      <View key={index} style={index > 0 && styles.divided}>
        <ReferralRow referral={referral} currency={currency} />
      </View>
    ));
  };

  // The total is left out while loading or after a failure, when it may not fit what is shown. A
  // failed list also hides NextPage, so the retry in the error is the one way on.
  return (
    <View>
      <Text role="heading" style={[texts.section, styles.heading]}>
        Your referrals
        {refer.listLoading || refer.listError ? null : (
          <Text style={texts.lead}>{`  ${formatDecimals(refer.total, 0)}`}</Text>
        )}
      </Text>
      <View style={styles.filters}>
        <Chips options={REFERRAL_FILTERS} value={status} onChange={refer.setStatus} />
      </View>
      <View style={[card, styles.card]}>
        {content()}
        {refer.hasMore && !refer.listError ? <NextPage refer={refer} /> : null}
      </View>
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  heading: { marginTop: hp(1) },
  filters: { marginVertical: hp(1.2) },
  card: { paddingHorizontal: wp(4) },
  told: { paddingVertical: hp(2.4), textAlign: 'center' },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.border },
  more: { minHeight: 48, alignItems: 'center', justifyContent: 'center' },
}));
