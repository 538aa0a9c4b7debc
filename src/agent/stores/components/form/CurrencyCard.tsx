/*
 * Lets the user choose the currencies a store is paid in and which of them is the main one. Both
 * live in the form state as a list and a single symbol; this code reads them, works out a change
 * and writes it back with patch. The sheet adds a currency, the cross on a row removes it, and a
 * tap on the row makes it the main one. Only the visibility of the sheet is local.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { Field } from '@/agent/core/components/Field';
import { useFieldStyles } from '@/agent/core/components/LabeledInput';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { TokenIcon } from '@/agent/core/components/TokenIcon';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { StoreFormState } from '../../hooks/form/useStoreForm';
import { toggleCurrency } from '../../rules/form/options';
import { RetryLine } from './RetryLine';

/**
 * Size of the token icons and also the width of the box around the add sign, so the text of the
 * last line starts at the same edge as that of the rows.
 */
const COIN = hp(3.4);

/** What the store is paid in, and which of it comes first. */
export const CurrencyCard = ({ state }: { state: StoreFormState }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const field = useFieldStyles();
  const card = useCardStyle();
  const { colors } = useTheme();
  const [isPicking, setPicking] = useState(false);
  const { form, currencies, currenciesLoading, problems, mark, patch } = state;
  // The main currency is stored apart from the list. A row gets its badge by comparing symbols, so
  // if main is not among the chosen ones, no row shows it.
  const { settlementCurrencies: chosen, primaryCurrency: main } = form;
  // Removing is offered from two currencies up, so the last one cannot be taken out here. The help
  // text changes at the same point, as choosing a main one has no meaning before.
  const hasSeveral = chosen.length > 1;

  // Works in both directions: the sheet offers only symbols that are not chosen, so from there it
  // adds, and from the cross it removes. While there is no main currency, the symbol itself stands
  // in for it: the first pick of EUR calls toggleCurrency([], 'EUR', 'EUR'). The list and the main
  // symbol go into one patch, so no render sees one without the other.
  const toggle = (symbol: string) => {
    const { selected, primary } = toggleCurrency(chosen, main || symbol, symbol);
    patch({ settlementCurrencies: selected, primaryCurrency: primary }, 'currencies');
  };

  // Making a currency the main one writes primaryCurrency alone, so the rows keep their order and
  // only the badge moves.
  const row = (symbol: string) => {
    const isMain = symbol === main;
    // Undefined when the symbol is not in the loaded list, for instance while that is still being
    // read. The row then shows the symbol without a name, so currencies already chosen stay
    // visible.
    const name = currencies.find((currency) => currency.symbol === symbol)?.name;
    return (
      <View key={symbol} style={styles.row}>
        <TouchableOpacity
          role="button"
          aria-label={isMain ? `${symbol}, main currency` : `${symbol}. Make main`}
          style={styles.currency}
          onPress={() => patch({ primaryCurrency: symbol })}
        >
          <TokenIcon symbol={symbol} size={COIN} />
          <View style={styles.texts}>
            <Text style={texts.strong}>{symbol}</Text>
            {name ? <Text style={texts.note}>{name}</Text> : null}
          </View>
          {isMain ? <StatusBadge label="Main" tone="info" /> : null}
        </TouchableOpacity>
        {hasSeveral ? (
          <TouchableOpacity
            role="button"
            aria-label={`Remove ${symbol}`}
            style={styles.remove}
            onPress={() => toggle(symbol)}
          >
            <Ionicons name="close" size={hp(2.2)} color={colors.textMuted} />
          </TouchableOpacity>
        ) : null}
      </View>
    );
  };

  // A failed currency list replaces the card with a retry, so neither rows nor the add button can
  // be used until it is read. While it loads, the rows stay and only adding is disabled. The sheet
  // leaves out what is already chosen: with A and B chosen from A, B and C, it offers C, so a pick
  // there cannot remove anything.
  return (
    <Field
      label="Currencies you get paid in"
      help={
        hasSeveral
          ? `Payments in a currency you don't hold convert to ${main}. Tap a currency to make it the main one.`
          : 'Pick one or more. The first is your main currency.'
      }
      {...mark('currencies')}
    >
      {state.currenciesError ? (
        <RetryLine what="the currency list" onRetry={state.retryCurrencies} />
      ) : (
        <View style={[card, styles.card, problems.currencies ? field.wrong : null]}>
          {chosen.map(row)}
          <TouchableOpacity
            role="button"
            aria-disabled={currenciesLoading}
            disabled={currenciesLoading}
            style={styles.add}
            onPress={() => setPicking(true)}
          >
            <View style={styles.sign}>
              {currenciesLoading ? (
                <ActivityIndicator size="small" color={colors.primary} aria-label="Loading currencies" />
              ) : (
                <Ionicons name="add-circle-outline" size={hp(2.6)} color={colors.primary} />
              )}
            </View>
            <Text style={texts.link}>{chosen.length > 0 ? 'Add another currency' : 'Add a currency'}</Text>
          </TouchableOpacity>
        </View>
      )}
      <PickerSheet
        visible={isPicking}
        title="Add a currency"
        searchPlaceholder="Search currency"
        options={currencies
          .filter(({ symbol }) => !chosen.includes(symbol))
          .map(({ symbol, name, currency }) => ({
            key: symbol,
            title: symbol,
            subtitle: name,
            badge: currency,
            leading: <TokenIcon symbol={symbol} size={COIN} />,
          }))}
        onSelect={toggle}
        onClose={() => setPicking(false)}
      />
    </Field>
  );
};

/**
 * The cross is small, but its area is at least 44 by 44, so it can be hit without touching the row
 * beside it, which would change the main currency.
 */
const createStyles = themed(({ colors }) => ({
  card: { marginTop: hp(0.8) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  currency: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    minHeight: 56,
    paddingHorizontal: wp(3.5),
    paddingVertical: hp(0.8),
  },
  texts: { flex: 1 },
  remove: { alignItems: 'center', justifyContent: 'center', width: 44, minHeight: 44, marginRight: wp(1) },
  add: { flexDirection: 'row', alignItems: 'center', gap: wp(3), minHeight: 52, paddingHorizontal: wp(3.5) },
  sign: { width: COIN, alignItems: 'center' },
}));
