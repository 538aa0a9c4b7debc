/*
 * Lets the buyer pick a country with its currency, then shows what can be paid there. Choosing a
 * row sets its key in the fiat object, from which the quote, the ways to pay and the chosen one
 * are read back. The offer passes through loading, error and empty states before it lists the ways
 * to pay, with the open needs and the last failure below them. The only local state is whether the
 * picker is open.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Flag } from '@/agent/core/components/Flag';
import { Spinner } from '@/agent/core/components/Spinner';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { ErrorState } from '@/ui/ErrorState';
import { SelectBox } from '@/ui/SelectField';
import type { FiatCheckout } from '../../hooks/useFiatCheckout';
import { PriceFailure } from '../checkout/PriceFailure';
import { CK } from '../kit/colors';
import { FiatFailureNote, type LocalPartProps } from './FiatFailureNote';
import { RailNeeds } from './RailNeeds';
import { RailRow } from './RailRow';

const { typography } = theme;

/**
 * The row's key ties the parts together: it marks the selected option in the picker and is what
 * onSelect hands to setRowKey.
 */
const CurrencySelect = ({ fiat }: { fiat: FiatCheckout }) => {
  const [isOpen, setIsOpen] = useState(false);
  const { rows, row, rowsLoading } = fiat;
  // A row with the name Kenya and the currency KES reads "Kenya · KES". Without a row, the
  // fallback is seen only after loading, because the loading text takes its place until then.
  const chosen = row ? `${row.name} · ${row.currency}` : 'No currency available';
  return (
    <>
      <SelectBox
        aria-label={`Pay in ${row ? `${row.name}, ${row.currency}` : 'a currency'}. Change`}
        isOpen={isOpen}
        isLoading={rowsLoading}
        style={styles.select}
        onPress={() => setIsOpen(true)}
      >
        {row ? <Flag iso2={row.iso2} /> : <Ionicons name="globe-outline" size={24} color={CK.textMuted} />}
        <View style={styles.texts}>
          <Text style={styles.label}>Pay in</Text>
          <Text style={styles.value}>{rowsLoading ? 'Loading currencies…' : chosen}</Text>
        </View>
      </SelectBox>
      <PickerSheet
        visible={isOpen}
        title="Pay in"
        searchPlaceholder="Search country or currency"
        selectedKey={row?.key}
        options={rows.map(({ key, name, currencyName, currency, iso2 }) => ({
          key,
          title: name,
          subtitle: currencyName,
          badge: currency,
          leading: <Flag iso2={iso2} />,
        }))}
        onSelect={fiat.setRowKey}
        onClose={() => setIsOpen(false)}
      />
    </>
  );
};

/**
 * The order of the checks matters: loading hides an older quote or error, an error hides an older
 * quote, and the list needs a quote that has at least one way to pay.
 */
const Offer = ({ fiat, brand, onVerify }: LocalPartProps) => {
  const { quote, rails, rail, row } = fiat;
  if (fiat.quoteLoading) return <Spinner isPart />;
  if (fiat.quoteError) return <PriceFailure error={fiat.quoteError} onRetry={fiat.refetchQuote} />;
  if (!quote) return null;
  // A quote without ways to pay is a valid answer and not an error, so it gets a plain note and no
  // retry.
  if (rails.length === 0) {
    // Used only in the fallback sentence. The quote's own reason goes first, and || lets an empty
    // reason fall through to that sentence as well.
    const currency = row?.currency ?? 'this currency';
    return (
      <Text style={styles.note}>
        {quote.fiatUnavailableReason ||
          `Card and bank payments aren't available in ${currency} right now. Pay from your balance or with USDC.`}
      </Text>
    );
  }
  // The paymentMethod is the React key, the mark of the choice and the argument of selectRail, so
  // it must be unique within the list. If no rail is chosen yet, the comparison marks none of
  // them.
  return (
    <>
      <View role="radiogroup" aria-label="Ways to pay" style={styles.rails}>
        {rails.map((each) => (
          <RailRow
            key={each.paymentMethod}
            rail={each}
            quote={quote}
            isChosen={each.paymentMethod === rail?.paymentMethod}
            brand={brand}
            onPress={() => fiat.selectRail(each.paymentMethod)}
          />
        ))}
      </View>
      <RailNeeds fiat={fiat} brand={brand} onVerify={onVerify} />
      <FiatFailureNote fiat={fiat} brand={brand} onVerify={onVerify} />
    </>
  );
};

/** The choice of a country and a method to pay in local currency, with all that is still needed for it. */
export const LocalPaySection = (props: LocalPartProps) => {
  const { fiat } = props;
  // Without currencies there is nothing to choose or to price, so the error replaces the picker
  // and the offer together.
  if (fiat.rowsFailed) {
    return (
      <ErrorState
        isPart
        title="Couldn't load the currencies"
        message="Check your connection and try again."
        retryTitle="Try again"
        onRetry={fiat.refetchRows}
      />
    );
  }
  // The picker stands outside the offer, so the buyer can still change the currency while a quote
  // is loading, has failed or has no way to pay.
  return (
    <View style={styles.section}>
      <CurrencySelect fiat={fiat} />
      <Offer {...props} />
    </View>
  );
};

const styles = StyleSheet.create({
  section: { gap: hp(1.4) },
  select: {
    gap: wp(3),
    minHeight: 60,
    paddingHorizontal: wp(3.5),
    paddingVertical: hp(1),
    borderWidth: 1,
    borderColor: CK.border,
    borderRadius: 14,
    backgroundColor: '#FFFFFF',
  },
  texts: { flex: 1, gap: 2 },
  label: { color: CK.textMuted, fontSize: typography.sizes.sm },
  value: { color: CK.text, fontSize: typography.sizes.md, fontWeight: '600' },
  rails: { gap: hp(1) },
  note: { color: CK.textMuted, fontSize: typography.sizes.base, lineHeight: hp(2.3) },
});
