/*
 * Takes an order for a cash deposit at a MoneyGram counter and follows it to its outcome. One call
 * of `useCashDeposit` in the screen holds the form, the limits and the phase; that same object
 * goes down to the body and its parts, which keep only the open sheet to themselves. The phase
 * picks both the body and the footer, from the form through the sending of the order to
 * MoneyGram's own page, and then success or failure. Buttons don't change the phase here: they
 * call the hook, and the screen redraws from what it returns.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { LinkLine } from '@/agent/core/components/LinkLine';
import { Spinner } from '@/agent/core/components/Spinner';
import { StageMark } from '@/agent/core/components/StageMark';
import { useTexts } from '@/agent/core/components/texts';
import { AmountEntry } from '@/agent/core/components/transfer/AmountEntry';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { FieldRow, Group, SectionLabel } from '@/agent/core/components/transfer/Group';
import { PickerRow } from '@/agent/core/components/transfer/PickerRow';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { COUNTRIES, countryName } from '@/agent/core/rules/countries';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { MONEYGRAM_LOCATIONS_URL } from '@/core/config/appConfig';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { openUrl } from '@/platform/links';
import { Form } from '@/ui/Form';
import { ANSWERED_WITHIN_MS, useIsLate } from '@/ui/StillLooking';
import { PersonGroup } from '../components/PersonGroup';
import { SettingUp } from '../components/SettingUp';
import { useCashDeposit } from '../hooks/useCashDeposit';
import { MONEYGRAM_CASH_IN_COUNTRIES } from '../rules/fundRows';

/**
 * Taken from the hook's return value, so a field added there reaches the parts below without a
 * second declaration.
 */
type Deposit = ReturnType<typeof useCashDeposit>;

/**
 * Built once, when the module loads. The rows are sorted by name because the keys are codes, whose
 * order would look random in the list; the code stays visible as the subtitle. `form.country`
 * holds such a key, which is how the sheet finds the selected row.
 */
const COUNTRY_OPTIONS = Object.entries(COUNTRIES)
  .map(([key, { name }]) => ({ key, title: name, subtitle: key }))
  .sort((a, b) => a.title.localeCompare(b.title));

/**
 * A list to read, not a choice: tapping a row does the same as closing, and nothing about the
 * deposit changes. The country of residence has a sheet of its own in `CashForm`.
 */
const CashCountries = ({ visible, onClose }: { visible: boolean; onClose: () => void }) => {
  const { colors } = useTheme();
  return (
    <PickerSheet
      visible={visible}
      title="Cash deposit countries"
      options={MONEYGRAM_CASH_IN_COUNTRIES.map(({ iso2, name }) => ({
        key: iso2,
        title: name,
        leading: <Ionicons name="location-outline" size={hp(2.4)} color={colors.primary} />,
      }))}
      onSelect={onClose}
      onClose={onClose}
    />
  );
};

/**
 * `local` decides in which money the amount is typed. Without it the entry shows USD with a dollar
 * sign in front and the decimals are left to `AmountEntry`; with it the entry takes the currency
 * and decimals of the country, and a line below gives the value in dollars from `deposit.usd`. The
 * limits are joined as they come, so two entries A and B read "A to B per deposit".
 */
const CashAmount = ({ deposit }: { deposit: Deposit }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { local, limits } = deposit;
  // One mark serves two places: any `error` other than undefined turns the entry invalid, and its
  // text stands right beneath.
  const { error, focusFor } = deposit.mark('amount');
  return (
    <>
      <AmountEntry
        value={deposit.amountText}
        onChange={deposit.setAmount}
        symbol={local?.currency ?? 'USD'}
        prefix={local ? undefined : '$'}
        decimals={local?.decimals}
        available={`${limits.shown.join(' to ')} per deposit`}
        invalid={error !== undefined}
        focusFor={focusFor}
      />
      <ErrorText message={error} />
      {local ? (
        <Text style={[texts.lead, styles.note]}>
          {`≈ ${formatUsdAmount(deposit.usd)} arrives as USDq. The store shows the exact amount in ${local.currency}.`}
        </Text>
      ) : null}
      <Text style={[texts.lead, styles.note]}>
        {
          "Pay cash at a MoneyGram location. We'll hand you to MoneyGram to finish; they show the exact rate and fees before you pay."
        }
      </Text>
    </>
  );
};

/**
 * The form proper, drawn only in the phase 'form' once preparing is over. Its own submit and the
 * footer's button both call `deposit.submit`, so checks belong in the hook, not in either caller.
 * If the page with the locations can't be opened, the rejection is swallowed and the form stays as
 * it is.
 */
const CashForm = ({ deposit }: { deposit: Deposit }) => {
  // One value for both sheets, so they can't be open together; undefined means neither is.
  const [sheet, setSheet] = useState<'residence' | 'countries'>();
  const styles = useStyles(createStyles);
  const { form, setField, mark } = deposit;
  // Bundles what a row needs for one field: its mark, its value and its setter, ready to be
  // spread. `form[name]` has the type of all the fields together, which is why the birth date sets
  // its value once more from `form.birthDate`, to get back that field's own type.
  const field = (name: Parameters<typeof setField>[0]) => ({
    ...mark(name),
    value: form[name],
    onChangeText: (text: string) => setField(name, text),
  });
  const close = () => setSheet(undefined);
  return (
    <Form onSubmit={() => void deposit.submit()}>
      <CashAmount deposit={deposit} />
      <View style={styles.links}>
        {MONEYGRAM_LOCATIONS_URL ? (
          <LinkLine
            title="Find a location"
            onPress={() => void openUrl(`${MONEYGRAM_LOCATIONS_URL}/locations/us/en`).catch(() => undefined)}
          />
        ) : null}
        <LinkLine title="Supported countries" onPress={() => setSheet('countries')} />
      </View>
      <PersonGroup
        firstName={field('firstName')}
        lastName={field('lastName')}
        birthDate={{ ...field('birthDate'), value: form.birthDate }}
        phone={{ placeholder: 'Phone, e.g. +15551234567', ...field('phone') }}
        email={{ placeholder: 'Email (optional)', ...field('email') }}
      />
      <SectionLabel>Address</SectionLabel>
      <Group>
        <FieldRow icon="home-outline" kind="address" placeholder="Street address" {...field('address')} />
        <FieldRow icon="business-outline" kind="address" placeholder="City" {...field('city')} />
        <FieldRow
          icon="map-outline"
          kind="address"
          placeholder="State / province (optional)"
          {...field('state')}
        />
        <FieldRow icon="mail-open-outline" kind="postal" placeholder="Postal code" {...field('postalCode')} />
        <PickerRow
          icon="earth-outline"
          label="Country"
          value={countryName(form.country) ?? ''}
          {...mark('country')}
          onPress={() => setSheet('residence')}
        />
      </Group>
      <PickerSheet
        visible={sheet === 'residence'}
        title="Country of residence"
        searchPlaceholder="Search countries"
        selectedKey={form.country}
        options={COUNTRY_OPTIONS}
        onSelect={(country) => setField('country', country)}
        onClose={close}
      />
      <CashCountries visible={sheet === 'countries'} onClose={close} />
    </Form>
  );
};

/**
 * A new phase in the hook needs a case here and an entry in `footers` as well, since both are
 * looked up by the same value.
 */
const CashBody = ({ deposit }: { deposit: Deposit }) => {
  switch (deposit.phase) {
    // Preparing is not a phase of its own: the phase is still 'form', so the footer stays in place
    // and only its button is disabled.
    case 'form':
      return deposit.isPreparing ? <Spinner text="Preparing…" /> : <CashForm deposit={deposit} />;
    case 'submitting':
      return <SettingUp subject="deposit" />;
    case 'interactive':
      return (
        <StageMark
          icon="storefront-outline"
          title="Complete your deposit"
          text="Finish on MoneyGram's page, then pay at a location. We'll credit your wallet automatically once MoneyGram confirms; you can close this screen."
        />
      );
    // Shows `orderedUsd`, the amount of the order, while the estimate in the form reads `usd`.
    case 'completed':
      return (
        <StageMark
          icon="checkmark"
          tone="success"
          title="Deposit received"
          text={`${formatUsdAmount(deposit.orderedUsd)} is on its way to your wallet as USDq.`}
        />
      );
    // The fallback text steps in only when the message is null or undefined. In the phase 'form'
    // the same `message` appears above the footer's button instead.
    case 'error':
      return (
        <StageMark
          icon="alert"
          tone="error"
          title="Deposit not started"
          text={deposit.message ?? 'Something went wrong.'}
        />
      );
  }
};

/** A deposit of cash at a counter, in dollars or in the money of the country. */
export const AgentCashDeposit = () => {
  const navigation = useAppNavigation();
  // The route may be opened without params; the hook then gets an empty object rather than
  // undefined. The funding wizard passes the currency of the chosen country.
  const deposit = useCashDeposit(useRouteParams<'AgentCashDeposit'>() ?? {});
  const leave = () => navigation.goBack();
  // Keyed by phase. The elements for all phases are made on each render, but only the current one
  // is handed to the screen. While the order is being sent there is nothing to press, hence null.
  const footers = {
    form: (
      <>
        <ErrorText message={deposit.message} />
        <FooterButton
          title="Continue to MoneyGram"
          disabled={deposit.isPreparing}
          onPress={() => void deposit.submit()}
        />
      </>
    ),
    submitting: null,
    interactive: (
      <>
        <FooterButton title="Reopen payment page" onPress={deposit.openPage} />
        <LinkLine title="I'll finish later" onPress={leave} />
      </>
    ),
    completed: <FooterButton title="Done" onPress={leave} />,
    error: <FooterButton title="Try again" onPress={deposit.tryAgain} />,
  };
  // Waiting shows in two ways. `busy` holds for as long as the phase is 'submitting', while
  // `isMoving` ends sooner, once `useIsLate` reports that the answer is overdue. A slow answer
  // thus stops the movement but doesn't free the screen.
  const isLate = useIsLate(deposit.phase === 'submitting', ANSWERED_WITHIN_MS);
  return (
    <TransferScreen
      hasCardOnTop
      title="Cash deposit"
      step={deposit.phase}
      busy={deposit.phase === 'submitting'}
      isMoving={deposit.phase === 'submitting' && !isLate}
      onBack={leave}
      footer={footers[deposit.phase]}
    >
      <CashBody deposit={deposit} />
    </TransferScreen>
  );
};

/**
 * The links wrap, so on a narrow screen the second goes to a line of its own; without a URL for
 * the locations the row holds just one.
 */
const createStyles = themed(() => ({
  note: { marginTop: hp(1) },
  links: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-around',
    columnGap: wp(6),
    marginVertical: hp(0.5),
  },
}));
