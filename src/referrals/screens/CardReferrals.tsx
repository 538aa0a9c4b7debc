/*
 * Shows the card referral programme: the rewards, then two tabs over one set of data. The chosen
 * tab is local state and only switches what is drawn below it; both views come from the same hook,
 * so changing tabs asks for nothing new.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ErrorState } from '@/ui/ErrorState';
import { NetworkSummary } from '../components/card/NetworkSummary';
import { ReferralDetailCard } from '../components/card/ReferralDetailCard';
import { RewardsCard } from '../components/card/RewardsCard';
import { useCardReferralsStyles } from '../components/card/useCardReferralsStyles';
import { CardRefSteps } from '../components/CardRefSteps';
import { LoadingReferrals } from '../components/LoadingReferrals';
import { NoReferrals } from '../components/NoReferrals';
import { ReferralPage } from '../components/ReferralPage';
import { useCardReferrals } from '../hooks/useCardReferrals';
import { cardReferralLink } from '../rules/referralLinks';

/**
 * Each pair is the tab's value and its label. With "as const" the values stay literal, and the Tab
 * type below becomes 'history' | 'network'.
 */
const TABS = [
  ['history', 'Activity'],
  ['network', 'My Network'],
] as const;

type Tab = (typeof TABS)[number][0];

/**
 * Holds no state: the parent owns the choice and gets the pressed tab back.
 */
const Tabs = ({ chosen, onChoose }: { chosen: Tab; onChoose: (tab: Tab) => void }) => {
  const styles = useCardReferralsStyles();
  return (
    <View role="tablist" style={styles.tabs}>
      {TABS.map(([tab, label]) => {
        const isChosen = tab === chosen;
        return (
          <TouchableOpacity
            key={tab}
            role="tab"
            aria-selected={isChosen}
            style={[styles.tab, isChosen && styles.chosenTab]}
            onPress={() => onChoose(tab)}
          >
            <Text style={[styles.tabText, isChosen && styles.chosenTabText]}>{label}</Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
};

/** The programme that rewards bringing people who take a debit card. */
export const CardReferrals = () => {
  const styles = useCardReferralsStyles();
  const [tab, setTab] = useState<Tab>('history');
  const { referrals, stats, figures, isLoading, hasFailed, retry } = useCardReferrals();

  // Loading and failure come before the tab, so they cover both views. The network summary comes
  // before the empty check and is therefore shown even with no referrals.
  const content = () => {
    if (isLoading) return <LoadingReferrals />;
    if (hasFailed) return <ErrorState isPart onRetry={retry} />;
    if (tab === 'network') return <NetworkSummary stats={stats} />;
    if (referrals.length === 0) return <NoReferrals icon="people" />;
    // A record without an id is keyed by its place, such as "row 2", so that it still has a key of
    // its own.
    return referrals.map((activity, place) => (
      <ReferralDetailCard key={activity.id ?? `row ${place}`} activity={activity} />
    ));
  };

  return (
    <ReferralPage
      isLoading={isLoading}
      title="Refer Friends & Earn"
      promise="Refer your friends and earn up to $100,000 or more! You will earn 10USD for each successful card referall"
      linkOf={cardReferralLink}
      invitation="Join me on QuimbelSarnix and let's earn together! Use my referral code: "
      steps={<CardRefSteps />}
    >
      <RewardsCard figures={figures} onRetry={hasFailed ? undefined : retry} />
      <Tabs chosen={tab} onChoose={setTab} />
      <View style={styles.list}>{content()}</View>
    </ReferralPage>
  );
};
