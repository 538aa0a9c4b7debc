/*
 * Builds the referral page around the one object that `useReferEarn` returns: some cards get
 * pieces of it, the payout card and the list get it whole. The user's referral code comes from the
 * signed-in user instead, so the invite card does not depend on the summary. The same refresh
 * serves the page's refetch and the retry button of the error state.
 */
import { useAuth } from '@/core/auth/useAuth';
import { AGENTS_API_URL } from '@/core/config/appConfig';
import { useAppNavigation } from '@/core/navigation/hooks';
import { ErrorState } from '@/ui/ErrorState';
import { ListPage } from '../components/myAgents/ListPage';
import { InviteCard } from '../components/referrals/InviteCard';
import { PayoutCard } from '../components/referrals/PayoutCard';
import { ReferralList } from '../components/referrals/ReferralList';
import { RewardsCard } from '../components/referrals/RewardsCard';
import { RewardSteps } from '../components/referrals/RewardSteps';
import { VerifyNotice } from '../components/referrals/VerifyNotice';
import { useReferEarn } from '../hooks/useReferEarn';
import { canPayLocal, referralLink } from '../rules/referralRules';

/** The rewards for bringing others, and the link with which they sign up. */
export const AgentReferEarn = () => {
  const navigation = useAppNavigation();
  const { user } = useAuth();
  const refer = useReferEarn();

  const { summary } = refer;
  const code = user?.referral_code ?? '';
  // `||` is used rather than `??`, so an empty symbol or code falls back as well, not just a
  // missing one. Until the summary is there, both fallbacks apply, and the cards below get "$" and
  // "USD".
  const currency = {
    symbol: summary?.reward_currency?.symbol || '$',
    code: summary?.reward_currency?.code || 'USD',
  };
  // The error takes the whole page only if both readings failed and no summary is at hand. If just
  // one failed, the cards stay, since the other reading still has something to show.
  const hasNothing = !refer.summaryLoading && !summary && refer.summaryError && refer.listError;

  return (
    <ListPage title="Refer & Earn" refetch={refer.refresh} readings={[refer.reading]}>
      {hasNothing ? (
        <ErrorState
          title="Couldn't load Refer & Earn"
          message="Check your connection and try again."
          onRetry={() => void refer.refresh()}
        />
      ) : (
        <>
          <RewardsCard summary={summary} isLoading={refer.summaryLoading} {...currency} />
          {summary && !summary.kyc_complete ? (
            <VerifyNotice onPress={() => navigation.navigate('AgentVerification')} />
          ) : null}
          <InviteCard code={code} link={referralLink(code, AGENTS_API_URL)} />
          <PayoutCard
            refer={refer}
            localCode={summary && canPayLocal(summary) ? summary.reward_currency?.code : undefined}
          />
          <ReferralList refer={refer} currency={currency} />
          <RewardSteps />
        </>
      )}
    </ListPage>
  );
};
