/*
 * Shows the store referral programme: the reward figures on top, the table of referred stores
 * beneath. One hook supplies both, and they load separately, so the figures can still be on their
 * way when the table is ready. Both parts share the same retry.
 */
import { Text, View } from 'react-native';
import { ErrorState } from '@/ui/ErrorState';
import { ReferralsOverview } from '../components/business/ReferralsOverview';
import { StoreTable } from '../components/business/StoreTable';
import { BusinessReferralSteps } from '../components/BusinessReferralSteps';
import { LoadingReferrals } from '../components/LoadingReferrals';
import { NoReferrals } from '../components/NoReferrals';
import { ReferralPage } from '../components/ReferralPage';
import { useReferralStyles } from '../components/useReferralStyles';
import { useBusinessReferrals } from '../hooks/useBusinessReferrals';
import { businessReferralLink } from '../rules/referralLinks';
import { UNKNOWN } from '../rules/rewards';

/** The programme that rewards bringing stores. */
export const BusinessReferrals = () => {
  const styles = useReferralStyles();
  const { isLoading, areFiguresLoading, referrals, recent, due, retry } = useBusinessReferrals();
  // A figure that could not be read arrives as the UNKNOWN dash. While the figures load, a dash is
  // not yet taken for a failure.
  const isIncomplete = !areFiguresLoading && [recent, due].includes(UNKNOWN);

  // The order matters: missing referrals mean a failed read, an empty list means nobody was
  // referred. With referrals missing, the error state offers the retry and the overview gets none.
  const content = () => {
    if (isLoading) return <LoadingReferrals />;
    if (!referrals) return <ErrorState isPart onRetry={retry} />;
    if (referrals.length === 0) return <NoReferrals icon="briefcase-outline" />;
    return <StoreTable referrals={referrals} />;
  };

  return (
    <ReferralPage
      isLoading={isLoading}
      title="Refer Stores & Earn"
      promise="Refer stores or businesses to accept payments with QuimbelSarnix and earn up to $100,000 or more!"
      linkOf={businessReferralLink}
      invitation="Join me on QuimbelSarnix! Use my referral code: "
      steps={<BusinessReferralSteps />}
    >
      <ReferralsOverview
        recent={recent}
        due={due}
        isLoading={areFiguresLoading}
        onRetry={isIncomplete && referrals ? retry : undefined}
      />
      <View>
        <Text role="heading" style={styles.tableHeading}>
          Referral Activity
        </Text>
        {content()}
      </View>
    </ReferralPage>
  );
};
