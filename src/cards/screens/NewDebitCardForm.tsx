/*
 * Collects a delivery address and the name for a physical card on a single page, above which the
 * chosen card and its discounted fee are repeated. The hook holds the values, the list of states
 * and the sending; this component only connects them to fields. Choosing a country comes first,
 * since the state list stays closed without one. While the request is being sent, the same busy
 * flag drives the guard, the button and the waiting message.
 */
import { Text, View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { FlowGuard } from '@/ui/FlowStep';
import { Form } from '@/ui/Form';
import { FormField } from '@/ui/FormField';
import { FormScrollView } from '@/ui/FormScrollView';
import { PAGE_MARGIN } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { PrimaryDropdown } from '@/ui/PrimaryDropdown';
import { ANSWERED_WITHIN_MS, StillLooking, useIsLate } from '@/ui/StillLooking';
import { AddressFields } from '../components/application/AddressFields';
import { CountrySelect } from '../components/application/CountrySelect';
import { GradientBackground } from '../components/GradientBackground';
import { useNewDebitCardForm } from '../hooks/useNewDebitCardForm';

/** A short request for a physical card: where to send it, and the name on it. */
export const NewDebitCardForm = () => {
  const styles = useStyles(createStyles);
  // What is not named here stays together in request: the sending, the country choice and the
  // reading of states. update takes a field name and its new value, and focusFor takes the field
  // name alone, so both rely on the names used in form.
  const { cardType, discountedFee, form, focusFor, update, states, ...request } = useNewDebitCardForm();

  // A slow answer changes only isMoving below. isBusy stays true until the sending ends, however
  // long that takes.
  const isLate = useIsLate(request.isSubmitting, ANSWERED_WITHIN_MS);

  // Given to the dropdown as mayOpen, this both answers and alerts, so calling it merely to test
  // for a country would also show the message. An unchosen country is the empty string. The test
  // reads form.country while CountrySelect shows form.countryCode, so the two have to be set
  // together.
  const hasCountry = () => {
    if (!form.country) showAlert('Wait', 'Select country first');
    return form.country !== '';
  };

  // An empty state list can mean two things. When the hook supplies readStatesAgain the dropdown
  // offers a retry; without it, the text says that the country has no states to choose from. The
  // form and the button share one handleSubmit, so submitting from a field and pressing the button
  // take the same path. A missing card type or fee leaves its place blank instead of printing
  // "undefined".
  return (
    <FlowGuard step="request" isBusy={request.isSubmitting} isMoving={request.isSubmitting && !isLate}>
      <GradientBackground title="Card Application">
        <FormScrollView
          bottomOffset={24}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.content}
        >
          <View style={styles.summary}>
            <Text style={styles.card}>{`Selected Card: ${cardType ?? ''}`}</Text>
            <Text style={styles.fee}>{`Application Fee: $${discountedFee ?? ''}`}</Text>
          </View>
          <Form onSubmit={request.handleSubmit}>
            <CountrySelect
              label="Country"
              placeholder="Select Country"
              iso2={form.countryCode}
              focusFor={focusFor('country')}
              onSelect={request.chooseCountry}
            />
            <PrimaryDropdown
              label="State/Province"
              title="Select State/Province"
              placeholder="Select State"
              searchable={false}
              options={states}
              value={form.state}
              focusFor={focusFor('state')}
              isLoading={request.isLoading}
              mayOpen={hasCountry}
              emptyState={
                request.readStatesAgain ? (
                  <ErrorState isPart onRetry={request.readStatesAgain} />
                ) : (
                  <EmptyState isPart title="No states available for selected country" subtitle="" />
                )
              }
              onSelect={(state) => update('state', state)}
            />
            <AddressFields form={form} focusFor={focusFor} onChange={update} />
            <FormField
              label="Name On Card"
              placeholder="Full Name"
              value={form.nameOnCard}
              focusFor={focusFor('nameOnCard')}
              onChangeText={(text) => update('nameOnCard', text)}
            />
          </Form>
          <PrimaryButton
            title="Submit Application"
            loading={request.isSubmitting}
            onPress={request.handleSubmit}
          />
          <StillLooking isBusy={request.isSubmitting} />
        </FormScrollView>
      </GradientBackground>
    </FlowGuard>
  );
};

/**
 * flexGrow lets short content fill the height of the scroll view, while longer content can still
 * grow past it and scroll; a fixed flex of 1 would tie it to the visible height. The colours come
 * from the theme, so the summary follows a change of theme.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  content: { flexGrow: 1, padding: PAGE_MARGIN },
  summary: {
    marginBottom: spacing.xxl,
    padding: 16,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.primaryLight,
  },
  card: { color: colors.text, fontSize: typography.sizes.md },
  fee: {
    marginTop: 4,
    color: colors.primary,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.bold,
  },
}));
