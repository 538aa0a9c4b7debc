/*
 * Waits for the profile, the countries and the currencies, and shows the form once all three are
 * there. Until then the page is a skeleton while something that is missing is being fetched, or
 * else an error with a retry. A save sets isSaved, which opens the success sheet, and closing that
 * leads back to the list.
 */
import { useState } from 'react';
import { useUser } from '@/core/data/userHooks';
import { useAppNavigation } from '@/core/navigation/hooks';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import { SuccessBottomSheet } from '@/ui/SuccessBottomSheet';
import { useCountries, useCurrencies } from '../../../data/p2pHooks';
import { AddBankAccountSkeleton } from '../components/AddBankAccountSkeleton';
import { BankAccountForm } from '../components/BankAccountForm';

/** Saves a bank account that others pay into. */
export const AddBankAccount = () => {
  const navigation = useAppNavigation();
  const { profileQuery } = useUser();
  const countries = useCountries();
  const currencies = useCurrencies();
  const [isSaved, setSaved] = useState(false);

  const renderContent = () => {
    // Data is looked at before the state of the fetch, so a refetch in the background does not
    // replace a half-filled form with the skeleton. An empty list counts as not read.
    if (profileQuery.data && countries.data?.length && currencies.data?.length) {
      return (
        <BankAccountForm
          profile={profileQuery.data}
          countries={countries.data}
          currencies={currencies.data}
          onSaved={() => setSaved(true)}
        />
      );
    }
    const missing = [profileQuery, countries, currencies].filter(
      ({ data }) => !data || (Array.isArray(data) && data.length === 0),
    );
    if (missing.some(({ isFetching }) => isFetching)) return <AddBankAccountSkeleton />;
    // Asks again only for what is missing; what has already been read is kept.
    const retry = () => missing.forEach(({ refetch }) => void refetch());
    return <ErrorState onRetry={retry} />;
  };

  return (
    <Container title="Add Bank Account" navigation={navigation} disableScroll>
      {renderContent()}
      <SuccessBottomSheet
        showSuccessModal={isSaved}
        message="Successful!"
        handleModalClose={() => {
          setSaved(false);
          navigation.popTo('BankAccountList');
        }}
      />
    </Container>
  );
};
