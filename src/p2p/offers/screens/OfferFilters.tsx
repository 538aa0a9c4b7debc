/*
 * Collects search filters in a form and hands them as route parameters to the screen named in
 * `navigateTo`. Two states run side by side: the values to search by, and the labels or raw text
 * that the inputs show. Both change through one `update`, and a reset returns both to their empty
 * constants. Leaving happens by the main button at once, or by a timer after a reset.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Pressable } from '@/platform/Pressable';
import { Container } from '@/ui/Container';
import { FormField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { PrimaryDropdown } from '@/ui/PrimaryDropdown';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { SimpleCheckbox } from '@/ui/SimpleCheckbox';
import { unreadOptions } from '@/ui/unreadOptions';
import type { P2PCurrency } from '../../data/marketRecords';
import { useFilterOptions, type FilterOption } from '../hooks/useFilterOptions';
import { NO_FILTERS, priceLines, searchedAmount, type OfferFilterValues } from '../rules/filterForm';

/**
 * A reset stays visible for one second, so the emptied fields can be seen before the screen is
 * left.
 */
const LEAVES_AFTER_MS = 1000;
/**
 * Serves as both the visible text and the accessible name of the checkbox, so the two cannot
 * differ.
 */
const SHOW_MINE = 'Show my offers';

/** What the pickers and the amount show. */
interface Shown {
  /**
   * The whole option is kept, not just its label, because the price lines below the picker are
   * built from its value.
   */
  currency?: FilterOption<P2PCurrency>;
  method?: string;
  location?: string;
  traderLocation?: string;
  /**
   * The text exactly as typed; the filters hold what `searchedAmount` makes of it.
   */
  amount: string;
}

const NOTHING_SHOWN: Shown = { amount: '' };

/**
 * Turns a query into props to spread into a dropdown, with an empty list until data arrives. The
 * comma in `<Item,>` is needed in a TSX file, where `<Item>` would be parsed as an element.
 */
const picker = <Item,>(read: UseQueryResult<FilterOption<Item>[]>) => ({
  options: read.data ?? [],
  ...unreadOptions(read),
});

/** Composes the filters of a search for offers, for the screen that the caller names. */
export const OfferFilters = () => {
  const navigation = useAppNavigation();
  const { navigateTo } = useRouteParams<'OfferFilters'>();
  const styles = useStyles(createStyles);
  const { currencies, methods, locations } = useFilterOptions();
  const [filters, setFilters] = useState(NO_FILTERS);
  const [shown, setShown] = useState(NOTHING_SHOWN);
  const [isNarrowed, setNarrowed] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Cancels a waiting reset when the screen unmounts; otherwise it would still navigate after the
  // person had left.
  useEffect(() => () => clearTimeout(timer.current), []);

  // Merges a change into the filters and its display into what is shown. An option without a value
  // gives an empty string, which does not count as narrowing. Turning on "Show my offers" does,
  // and turning it off again leaves the button at "Filter", as nothing but a reset brings back
  // "Skip".
  const update = (change: Partial<OfferFilterValues>, display: Partial<Shown> = {}) => {
    setFilters({ ...filters, ...change });
    setShown({ ...shown, ...display });
    if (Object.values(change).some(Boolean)) setNarrowed(true);
  };

  // Takes the values as an argument because the delayed call after a reset would otherwise see the
  // filters from the render in which the button was pressed.
  const leaveWith = (values: OfferFilterValues) => {
    // The route is named by a caller, so nothing is known of its parameters.
    const navigate = navigation.navigate as (route: string, params: object) => void;
    navigate(navigateTo, values);
  };

  const reset = () => {
    setFilters(NO_FILTERS);
    setShown(NOTHING_SHOWN);
    setNarrowed(false);
    // Drops a timer that is already running, so pressing reset twice leads to one departure, a
    // second after the last press.
    clearTimeout(timer.current);
    timer.current = setTimeout(() => leaveWith(NO_FILTERS), LEAVES_AFTER_MS);
  };

  // Needs no display part, since the checkbox reads the filter itself.
  const toggleMine = () => update({ showMyOffers: !filters.showMyOffers });

  // The row around the checkbox just widens the area for taps. It is kept out of the accessibility
  // tree and the tab order, so the checkbox is the one control that assistive technology and the
  // keyboard meet.
  return (
    <Container title="Filters" navigation={navigation}>
      <PrimaryDropdown
        label="Currencies"
        placeholder="Any Currency"
        value={shown.currency?.label}
        {...picker(currencies)}
        onSelect={(currency) => update({ fiatCurrency: currency.value?.code ?? '' }, { currency })}
      />
      {priceLines(shown.currency?.value).map((line) => (
        <Text key={line} style={styles.price}>
          {line}
        </Text>
      ))}
      <PrimaryDropdown
        label="Payment Method"
        placeholder="Any Payment Method"
        value={shown.method}
        {...picker(methods)}
        onSelect={({ label, value }) => update({ paymentMethodId: value?.id ?? '' }, { method: label })}
      />
      <FormField
        label="Enter Amount"
        placeholder="Enter amount..."
        isAmount
        value={shown.amount}
        onChangeText={(amount) => update({ searchedAmount: searchedAmount(amount) }, { amount })}
      />
      <PrimaryDropdown
        label="Location"
        placeholder="Any Location"
        value={shown.location}
        {...picker(locations)}
        onSelect={({ label, value }) => update({ countryCode: value?.code ?? '' }, { location: label })}
      />
      <PrimaryDropdown
        label="Trader Location"
        placeholder="Any Location"
        value={shown.traderLocation}
        {...picker(locations)}
        onSelect={({ label, value }) =>
          update({ userCountryCode: value?.code ?? '' }, { traderLocation: label })
        }
      />
      <Pressable accessible={false} tabIndex={-1} style={styles.mine} onPress={toggleMine}>
        <SimpleCheckbox aria-label={SHOW_MINE} checked={filters.showMyOffers} onChange={toggleMine} />
        <Text style={styles.mineText}>{SHOW_MINE}</Text>
      </Pressable>
      <View style={styles.buttons}>
        <SecondaryButton title="Reset Filters" buttonStyle={styles.button} onPress={reset} />
        <PrimaryButton
          title={isNarrowed ? 'Filter' : 'Skip'}
          buttonStyle={styles.button}
          onPress={() => leaveWith(filters)}
        />
      </View>
    </Container>
  );
};

/**
 * The negative top margin pulls the price lines up towards their picker. Two buttons of 48% leave
 * 4% of the row between them.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  price: {
    marginTop: -spacing.sm,
    marginBottom: spacing.lg,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
  },
  mine: { flexDirection: 'row', alignItems: 'center', gap: spacing.px.md, minHeight: 44 },
  mineText: { color: colors.text, fontSize: typography.sizes.md },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { width: '48%', paddingHorizontal: wp(2), paddingVertical: hp(1.6) },
}));
