/*
 * Loads one offer by the id in the route and lets its owner change price mode, limits, margin,
 * custom rate and terms. The outer screen waits until the offer is there and then mounts the form,
 * so the form's hooks start from a complete record. Inside the form, inputs send an updater to
 * `change`, the pure functions in `rules` work out the next edits, and the re-priced offer is
 * derived again on each render. Submitting shows either a mistake above the button or a success
 * sheet whose closing leads back to the list of own offers.
 */
import { Text, View } from 'react-native';
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ALERT } from '@/platform/toldAtOnce';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import { FlowGuard } from '@/ui/FlowStep';
import { Form } from '@/ui/Form';
import { formatCurrency } from '@/ui/format';
import { FormField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { SecondaryInput } from '@/ui/SecondaryInput';
import { SuccessBottomSheet } from '@/ui/SuccessBottomSheet';
import type { OfferDetail } from '../../data/offerRecords';
import { useOfferById } from '../../data/p2pHooks';
import { EditOfferSkeleton } from '../components/EditOfferSkeleton';
import { MarginInput } from '../components/MarginInput';
import { PriceFacts } from '../components/PriceFacts';
import { RadioGroup } from '../components/RadioGroup';
import { useCreateOfferStyles } from '../create/components/createOfferStyles';
import { useEditOffer } from '../hooks/useEditOffer';
import { calculateFee } from '../rules/brokerRate';
import * as rules from '../rules/editOffer';

/**
 * Gives the tooltip of a locked field, and undefined while the offer may still be edited, so no
 * tooltip text is passed then. With `what` as "limits", a locked offer reads "Cannot edit limits
 * once an offer is engaged."
 */
const lockedHint = (isLocked: boolean, what: string) =>
  isLocked ? `Cannot edit ${what} once an offer is engaged.` : undefined;

/**
 * Keeps three layers apart: `record` is the offer as it was read, `edits` holds what was typed,
 * and `offer` is the record priced by those edits. The total amount cannot be edited here, and the
 * fee field appears just for offers whose own type is "sell". An amount that is missing or not a
 * number counts as 0 before the fee is worked out and shown with two decimals.
 */
const OfferForm = ({ record }: { record: OfferDetail }) => {
  const navigation = useAppNavigation();
  // The balance is handed to the price facts once `dashboard` exists; until then they get
  // undefined, so a balance that has not been read is not shown as a real figure.
  const { dashboard, availableBalance, reading } = useDashboardData({ navigation });
  const styles = useCreateOfferStyles();
  const own = useStyles(createStyles);
  const { edits, mistake, isSaving, isSending, isSaved, change, submit } = useEditOffer(record);
  // Derived on each render and not kept in state, so the rate, the lock and the final trading rate
  // follow the latest edits. The margin and rate rules take this priced offer, while
  // `choosePriceMode` starts from the untouched record.
  const offer = rules.pricedAs(record, edits);
  // Locks limits, margin and custom rate. The terms stay open on an engaged offer and close just
  // while a save is running.
  const isLocked = rules.isEngaged(offer);
  const { code } = offer.fiatCurrency;
  // Falls back to "Fiat" for an empty code as well as a missing one. With the code "EUR" the first
  // option reads "Price for USD to EUR changes with market."
  const priceOf = (what: string) => `Price for USD to ${code || 'Fiat'} ${what}`;

  // Called as a plain function and not rendered as a component: a component defined in here would
  // be a new type on each render, so React would remount the input and the focus would be lost
  // while typing. The typed text goes into the edits unchanged under `key`.
  const limit = (name: string, key: 'minText' | 'maxText') => (
    <View style={styles.half}>
      <FormField
        label={`${name} (${code})`}
        tooltip={lockedHint(isLocked, 'limits')}
        isAmount
        editable={!isLocked && !isSaving}
        value={edits[key]}
        onChangeText={(text) => change((current) => ({ ...current, [key]: text }))}
      />
    </View>
  );

  return (
    <FlowGuard step="edit" isBusy={isSaving} isSaving={isSending}>
      <Container title="Edit Offer" navigation={navigation}>
        <RefreshNotice isOnPage readings={[reading]} />
        <Text role="heading" aria-level={2} style={styles.heading}>
          Price Rate
        </Text>
        <Text style={styles.subHeading}>Choose your preferred pricing strategy</Text>
        <RadioGroup
          options={[
            {
              label: 'Market Price',
              value: 'market_price',
              description: priceOf('changes with market.'),
            },
            { label: 'Fixed Price', value: 'fixed_price', description: priceOf('is locked.') },
          ]}
          selectedItem={edits.isFixedPrice ? 'fixed_price' : 'market_price'}
          onSelectedItem={(mode) =>
            change((current) => rules.choosePriceMode(record, current, mode === 'fixed_price'))
          }
        />
        <PriceFacts
          availableBalance={dashboard ? availableBalance : undefined}
          rate={rules.editedRate(offer)}
          code={code}
        />
        <Text role="heading" aria-level={2} style={[styles.heading, styles.onlyHeading]}>
          Offer Settings
        </Text>
        <Form>
          <View style={styles.beside}>
            <View style={own.amount}>
              <FormField
                label="Total Amount (USD)"
                tooltip="Cannot edit Amount Field."
                placeholder="0.00"
                editable={false}
                value={rules.formatInputValue(offer.amount)}
              />
            </View>
            {offer.offerTypeField === 'sell' ? (
              <View style={own.fee}>
                <FormField
                  label="Fee"
                  editable={false}
                  value={calculateFee(Number(offer.amount) || 0, 'sell').toFixed(2)}
                />
              </View>
            ) : null}
          </View>
          <View style={styles.beside}>
            {limit('Min', 'minText')}
            {limit('Max', 'maxText')}
          </View>
          <MarginInput
            text={edits.marginText}
            tooltip={lockedHint(isLocked, 'margin')}
            isLocked={isLocked || isSaving}
            onChangeText={(text) => change((current) => rules.typeMargin(offer, current, text))}
            onStep={(step) => change((current) => rules.stepMargin(offer, current, step))}
            onBlur={() => change(rules.settleMargin)}
          />
          <FormField
            label="Custom Rate"
            tooltip={lockedHint(isLocked, 'custom rate')}
            isAmount
            editable={!isLocked && !isSaving}
            rightIcon={<Text style={styles.label}>{code}</Text>}
            value={edits.customRate}
            onChangeText={(text) => change((current) => rules.typeCustomRate(offer, current, text))}
            onBlur={() => change((current) => rules.settleRate(offer, current))}
          />
          <SecondaryInput
            label="Offer Terms"
            placeholder="Write your terms..."
            numberOfLines={3}
            editable={!isSaving}
            value={edits.terms}
            onChangeText={(terms) => change((current) => ({ ...current, terms }))}
          />
        </Form>
        <View style={[styles.card, own.summary]}>
          <Text style={styles.label}>Final Trading Rate</Text>
          <Text style={own.rate}>{`1 USD = ${formatCurrency(rules.finalRate(offer, edits))} ${code}`}</Text>
        </View>
        {mistake ? (
          <Text {...ALERT} style={own.mistake}>
            {mistake}
          </Text>
        ) : null}
        <PrimaryButton title="Update Offer" loading={isSaving} onPress={submit} />
      </Container>
      <SuccessBottomSheet
        showSuccessModal={isSaved}
        message="Offer updated successfully!"
        handleModalClose={() => navigation.popTo('MyOffers')}
      />
    </FlowGuard>
  );
};

/** Changes an offer that is on the market. */
export const EditOffer = () => {
  const navigation = useAppNavigation();
  const { offerId } = useRouteParams<'EditOffer'>();
  // A loaded offer wins over the other states, so an offer already read keeps the form mounted
  // even if a later read fails. Without one, loading shows the skeleton, and anything else shows
  // the error with a retry.
  const { data: offer, isLoading, refetch } = useOfferById(offerId);
  if (offer) return <OfferForm record={offer} />;
  return (
    <Container title="Edit Offer" navigation={navigation}>
      {isLoading ? (
        <EditOfferSkeleton />
      ) : (
        <ErrorState message="Failed to load offer details." onRetry={() => void refetch()} />
      )}
    </Container>
  );
};

/**
 * Amount and fee share their row 6 to 4; without a fee the amount fills it alone. `summary` is
 * applied after the shared card style, so its zero border width overrides the one of the card.
 */
const createStyles = themed(({ colors, typography }) => ({
  amount: { flex: 6, minWidth: 0 },
  fee: { flex: 4, minWidth: 0 },
  summary: { alignItems: 'center', borderWidth: 0, backgroundColor: colors.focusBg },
  rate: {
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  mistake: {
    color: colors.error,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.medium,
    lineHeight: typography.lineHeights.normal,
  },
}));
