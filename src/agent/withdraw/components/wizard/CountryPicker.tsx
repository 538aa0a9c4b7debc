/*
 * Lets the person choose where a bank payout goes and explains what stands in the way of it. A
 * press on the box opens the sheet, the picked key is turned back into a place, and
 * wizard.choosePlace stores it; the new choice and figures then come back through the wizard. The
 * sheet is mounted at the first opening and afterwards only switches between open and closed. If
 * the coverage cannot be loaded, an error with a retry takes the place of all this.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Flag } from '@/agent/core/components/Flag';
import { useTexts } from '@/agent/core/components/texts';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { countryName } from '@/agent/core/rules/countries';
import { COUNTRY_CURRENCIES } from '@/agent/core/rules/countryCurrencies';
import { currencyName, currencySymbol } from '@/agent/core/rules/currencyNames';
import { AGENTS_ENABLE_CASH_WITHDRAW } from '@/core/config/appConfig';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ErrorState } from '@/ui/ErrorState';
import { SelectBox } from '@/ui/SelectField';
import type { WithdrawWizard } from '../../hooks/useWithdrawWizard';
import type { WithdrawMethod } from '../../rules/methods';
import { payoutPlaces } from '../../rules/withdrawWizard';
import { HintBox } from './HintBox';

/**
 * Filtering first means a missing name or symbol leaves no stray dot: with only a name, the result
 * is that name alone.
 */
const nameWithSymbol = (currency: string) =>
  [currencyName(currency), currencySymbol(currency)].filter(Boolean).join(' · ');

interface PlaceSheetProps {
  isOpen: boolean;
  onClose: () => void;
  wizard: WithdrawWizard;
  /**
   * Country and currency code joined by a colon, such as NG:NGN. It must follow the same form as
   * the keys from payoutPlaces, or the current place matches no option.
   */
  selectedKey: string;
}

const PlaceSheet = ({ isOpen, onClose, wizard, selectedKey }: PlaceSheetProps) => {
  // Worked out on each render of the sheet, which is one reason the parent does not mount it
  // before it is needed.
  const places = payoutPlaces(wizard.data.coverage);
  return (
    <PickerSheet
      visible={isOpen}
      title="Country & currency"
      searchPlaceholder="Search by country or currency"
      selectedKey={selectedKey}
      options={places.map(({ key, country, currency }) => ({
        key,
        title: countryName(country) ?? country,
        subtitle: nameWithSymbol(currency),
        badge: currency,
        leading: <Flag iso2={country} />,
      }))}
      onSelect={(chosen) => {
        // The sheet hands back a key only, so the full place with its country and currency is
        // looked up in the same list the options were made from.
        const place = places.find(({ key }) => key === chosen);
        // A key that is not in the current list is ignored, and the earlier choice stays.
        if (place) wizard.choosePlace(place);
      }}
      onClose={onClose}
    />
  );
};

/** Tells why no money can go to the chosen country, and what the person can do instead. */
const Obstacle = ({ wizard }: { wizard: WithdrawWizard }) => {
  const navigation = useAppNavigation();
  const { choice, figures, chooseMethod } = wizard;
  const place = countryName(choice.country) ?? '';
  // Comes before the token check and returns, so nobody is told to swap for a place that has no
  // bank payout.
  if (figures.isUncovered) {
    // Gives undefined for a blocked method, which HintBox draws as a dimmed button that cannot be
    // pressed. The spread below adds the cash button only when its flag is on; spreading false
    // adds no entry.
    const use = (method: WithdrawMethod) =>
      figures.blocked[method] ? undefined : () => chooseMethod(method);
    return (
      <HintBox
        text={`Bank payout isn't available in ${place} yet.`}
        actions={{
          ...(AGENTS_ENABLE_CASH_WITHDRAW && { 'Use Cash pickup →': use('cash') }),
          'Use External Wallet →': use('wallet'),
        }}
      />
    );
  }
  // The hint states that the person holds none of the needed tokens, so it waits until the data
  // has loaded.
  if (!figures.lacksToken || wizard.data.isLoading) return null;
  const { neededToken } = figures;
  // For USD the text names two tokens that can pay, while the button still names neededToken
  // alone. Other currencies use neededToken in both.
  const needed = choice.currency === 'USD' ? 'USDq or USDC' : neededToken;
  return (
    <HintBox
      text={`Payouts to ${place} are paid from ${needed}, and you don't hold any yet.`}
      actions={{ [`Swap to ${neededToken} →`]: () => navigation.navigate('AgentSwap') }}
    />
  );
};

/** Asks for the country and the currency of a bank payout. */
export const CountryPicker = ({ wizard }: { wizard: WithdrawWizard }) => {
  // Undefined until the list is first opened: it is long, and only made then.
  const [sheet, setSheet] = useState<'open' | 'closed'>();
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { choice, data, figures } = wizard;
  const { country } = choice;
  // Returns after the hooks, which have to run on every render. The sheet state survives the
  // error, because this component stays mounted.
  if (data.coverageError) {
    return (
      <>
        <Text style={[texts.label, styles.label]}>{'Country & currency'}</Text>
        <ErrorState
          isPart
          isNeeded
          title="Couldn't load countries"
          message="Check your connection and try again."
          onRetry={() => void data.refetchCoverage()}
        />
      </>
    );
  }
  // The chosen currency wins, then the first one listed for the country, then an empty text. With
  // a country but no currency chosen, the box therefore shows that first currency; an empty code
  // hides the second line. The selected key is built from the same value, so box and sheet agree.
  const code = choice.currency ?? COUNTRY_CURRENCIES[country ?? '']?.[0] ?? '';
  return (
    <>
      <Text style={[texts.label, styles.label]}>{'Country & currency'}</Text>
      <SelectBox
        aria-label={country ? `${countryName(country)}, ${code}. Change` : 'Choose your country'}
        isLoading={data.coverageLoading}
        isOpen={sheet === 'open'}
        style={[styles.select, country ? styles.chosen : null]}
        onPress={() => setSheet('open')}
      >
        {country ? <Flag iso2={country} /> : null}
        <View style={styles.texts}>
          <Text style={country ? texts.item : texts.lead}>
            {countryName(country) ?? 'Choose your country'}
          </Text>
          {country && code ? <Text style={texts.note}>{`${code} · ${nameWithSymbol(code)}`}</Text> : null}
        </View>
      </SelectBox>
      {figures.bankMinimum ? <Text style={[texts.label, styles.minimum]}>{figures.bankMinimum}</Text> : null}
      <Obstacle wizard={wizard} />
      {sheet ? (
        <PlaceSheet
          isOpen={sheet === 'open'}
          onClose={() => setSheet('closed')}
          wizard={wizard}
          selectedKey={`${country}:${code}`}
        />
      ) : null}
    </>
  );
};

/**
 * The border of the box turns to the primary colour once a country is chosen; the minimum borrows
 * the colour of a pending status.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  label: { marginBottom: hp(0.7) },
  select: {
    gap: wp(3),
    minHeight: 56,
    paddingHorizontal: wp(3.5),
    paddingVertical: hp(1),
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surface,
  },
  chosen: { borderColor: colors.primary },
  texts: { flex: 1 },
  minimum: { marginTop: hp(1), color: STATUS_COLORS.pending },
}));
