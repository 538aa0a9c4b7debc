/*
 * Draws a tappable box with the chosen country and currency, and a searchable sheet from which
 * another can be picked. The choice itself is held by the caller: it comes in as `row` and goes
 * out through `onChoose`, while the component keeps just the open state of the sheet. Rows become
 * sheet options by their key, and the key that comes back is looked up in the same `rows`, so the
 * caller receives a whole row.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Flag } from '@/agent/core/components/Flag';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { StepHeading } from '@/agent/core/components/wizard/StepHeading';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { SelectBox } from '@/ui/SelectField';
import type { FundRow } from '../../rules/fundRows';

interface CountryStepProps {
  rows: FundRow[];
  /**
   * Changes the prompt while no row is chosen; it does not keep the box from being opened.
   */
  isLoading: boolean;
  row?: FundRow;
  onChoose: (row: FundRow) => void;
}

/**
 * Puts the currency code into the badge and adds the symbol to the subtitle when there is one:
 * 'Euro' with '€' gives 'Euro · €', and without a symbol it stays 'Euro'.
 */
const optionOf = ({ key, iso2, name, currency, currencyName, symbol, isUsdc }: FundRow) => ({
  key,
  title: name,
  subtitle: symbol ? `${currencyName} · ${symbol}` : currencyName,
  badge: currency,
  badgeTone: isUsdc ? 'primary' : 'neutral',
  leading: <Flag iso2={iso2} />,
});

/** The step that asks for the country and currency in which the person pays. */
export const CountryStep = ({ rows, isLoading, row, onChoose }: CountryStepProps) => {
  // Goes back to false in the sheet's onClose alone; choosing an option does not touch it here.
  const [isPicking, setPicking] = useState(false);
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <>
      <StepHeading title="Country" hint="Each row shows the currency you'll pay with." />
      <SelectBox
        isOpen={isPicking}
        aria-label={row ? `${row.name}, ${row.currency}. Change` : 'Choose country and currency'}
        style={[styles.field, row && styles.chosen]}
        onPress={() => setPicking(true)}
      >
        {row ? (
          <>
            <Flag iso2={row.iso2} />
            <Text style={[texts.strong, styles.name]}>{row.name}</Text>
            <StatusBadge label={row.currency} tone={row.isUsdc ? 'info' : 'neutral'} />
          </>
        ) : (
          <>
            <View style={styles.globe}>
              <Ionicons name="globe-outline" size={20} color={colors.primary} />
            </View>
            <Text style={[texts.lead, styles.name]}>
              {isLoading ? 'Loading countries…' : 'Choose country & currency'}
            </Text>
          </>
        )}
      </SelectBox>
      <PickerSheet
        visible={isPicking}
        title="Country & currency"
        searchPlaceholder="Search by country or currency"
        selectedKey={row?.key}
        options={rows.map(optionOf)}
        onSelect={(key) => {
          // The sheet answers with a key, not a row. A key that is no longer in `rows`, say
          // because the list changed while the sheet stood open, is dropped without a call to
          // `onChoose`.
          const chosen = rows.find((each) => each.key === key);
          if (chosen) onChoose(chosen);
        }}
        onClose={() => setPicking(false)}
      />
    </>
  );
};

/**
 * `chosen` is laid over `field` and replaces its two colours, leaving border width and padding
 * alone. The globe's radius of 17 is half its side of 34, which makes it a circle.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  field: {
    gap: wp(3),
    minHeight: 60,
    paddingHorizontal: wp(4),
    paddingVertical: hp(1),
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.hoverBg,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.focusBg },
  globe: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 34,
    height: 34,
    borderRadius: 17,
    backgroundColor: colors.primaryLight,
  },
  name: { flex: 1 },
}));
