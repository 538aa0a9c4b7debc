/*
 * Draws the form of a deposit from one deposit object, the result of useYellowCardDeposit, which
 * holds the values, the choices and the actions; only the open picker is state of the form itself.
 * Text fields write back through setField, while the rows that offer a choice open a sheet that
 * passes the selection to the deposit. The channel decides the account, provider and phone fields,
 * the country decides the identity fields, and a payee replaces the editable sum with a fixed one.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { AmountEntry } from '@/agent/core/components/transfer/AmountEntry';
import { FieldRow, Group, SectionLabel } from '@/agent/core/components/transfer/Group';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { Summary, type SummaryRow } from '@/agent/core/components/transfer/Summary';
import type { DepositChannel, OnrampQuoteOption } from '@/agent/core/data/records/payments';
import { fmtAmount, formatMoney } from '@/agent/core/rules/money';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Form } from '@/ui/Form';
import { LargeSum } from '@/ui/LargeSum';
import type { useYellowCardDeposit } from '../../hooks/useYellowCardDeposit';
import {
  channelKey,
  channelLabel,
  channelLimits,
  isMobileMoney,
  YC_ID_TYPES,
  type YellowCardForm,
} from '../../rules/yellowCardForm';
import { PersonGroup } from '../PersonGroup';
import { SelectRow } from './SelectRow';

/**
 * Derived from the hook, so a change to what it returns shows up here as a type error.
 */
type Deposit = ReturnType<typeof useYellowCardDeposit>;

/**
 * Shared by the row and the sheet, so that a channel reads the same before and after it is chosen.
 */
const channelTitle = (channel: DepositChannel) => `${channelLabel(channel)} · ${channel.currency}`;

/** The sum, where a checkout has set it. */
const FixedSum = ({ deposit, payee }: { deposit: Deposit; payee: string }) => {
  const texts = useTexts();
  // Both bounds are 2, so a whole sum keeps its two decimals: 5 reads as 5.00.
  const sum = formatMoney(deposit.amount, { decimals: 2, minDecimals: 2 });
  return (
    <View style={{ alignItems: 'center', gap: hp(0.8), paddingVertical: hp(2.5) }}>
      <Text style={texts.lead}>{`You're paying for ${payee}`}</Text>
      <LargeSum text={`${sum} ${deposit.currency}`} size={hp(4.4)} />
    </View>
  );
};

/**
 * Each row depends on its own value in the quote. A quote with none of them draws nothing instead
 * of an empty summary.
 */
const QuoteSummary = ({ quote, currency }: { quote: OnrampQuoteOption; currency: string }) => {
  const { exchangeRate, fees } = quote;
  // The fee of type deposit is preferred. Without one the first fee stands in, and a missing or
  // empty list leaves out the fee row.
  const fee = fees?.find(({ type }) => type === 'deposit') ?? fees?.[0];
  // The destination amount stands in only when the net payout is null or undefined; an empty net
  // payout is kept, and then the last row is left out.
  const receives = quote.netPayout ?? quote.destinationAmount;
  const rows: SummaryRow[] = [];
  if (exchangeRate) rows.push(['Rate', `1 USDq ≈ ${fmtAmount(exchangeRate)} ${currency}`]);
  // Compared with undefined and not by truth, so that a fee of zero is still shown. Without a
  // percent the label is plain "Fee".
  if (fee?.amount !== undefined) {
    rows.push([fee.percent ? `Fee (${fee.percent}%)` : 'Fee', `${fmtAmount(fee.amount)} USDq`]);
  }
  if (receives) rows.push(["You'll receive", `${fmtAmount(receives)} USDq`, true]);
  return rows.length > 0 ? <Summary rows={rows} /> : null;
};

/**
 * A bound that is missing or 0 sets no limit, and the bounds themselves are allowed. With min 10
 * and max 500, both 10 and 500 pass, while 9.99 and 500.01 do not; with min 10 alone, 501 passes
 * too.
 */
const isWithinLimits = (amount: number, { min, max }: DepositChannel) =>
  !(min && amount < min) && !(max && amount > max);

/**
 * One value names the open sheet and undefined means none, so two sheets can't be open together.
 */
type Picker = 'channel' | 'provider' | 'idType';

/**
 * The three sheets stay mounted with the form, and open decides which is visible. Each selectedKey
 * must be built like the keys of its options (channelKey, networkId, the value of an ID type), or
 * the current choice would not match. The deposit's own channel may be missing: then nothing is
 * selected and there are no providers to offer.
 */
const Pickers = ({ deposit, open, onClose }: { deposit: Deposit; open?: Picker; onClose: () => void }) => {
  const { colors } = useTheme();
  const { channel, channels, network, form } = deposit;
  return (
    <>
      <PickerSheet
        visible={open === 'channel'}
        title="Pay with"
        selectedKey={channel && channelKey(channel)}
        options={channels.map((each) => ({
          key: channelKey(each),
          title: channelTitle(each),
          subtitle: channelLimits(each),
          leading: (
            <Ionicons
              name={isMobileMoney(each) ? 'phone-portrait-outline' : 'business-outline'}
              size={hp(2.6)}
              color={colors.primary}
            />
          ),
        }))}
        onSelect={deposit.chooseChannel}
        onClose={onClose}
      />
      <PickerSheet
        visible={open === 'provider'}
        title="Provider"
        selectedKey={network?.networkId}
        options={(channel?.networks ?? []).map(({ networkId, name }) => ({
          key: networkId,
          title: name ?? networkId,
        }))}
        onSelect={deposit.chooseNetwork}
        onClose={onClose}
      />
      <PickerSheet
        visible={open === 'idType'}
        title="ID type"
        selectedKey={form.idType}
        options={YC_ID_TYPES.map(({ value, label }) => ({ key: value, title: label }))}
        onSelect={(idType) => deposit.setField('idType', idType)}
        onClose={onClose}
      />
    </>
  );
};

interface DepositFormProps {
  deposit: Deposit;
  /**
   * Always given, unlike deposit.channel, so the rows below need no state for a missing channel.
   */
  channel: DepositChannel;
  country: string;
  /** The thing that is paid for, where a checkout has set the sum. */
  payee?: string;
}

/** The form of a deposit: the sum, the way to pay, and the person who pays. */
export const DepositForm = ({ deposit, channel, country, payee }: DepositFormProps) => {
  const [picker, setPicker] = useState<Picker>();
  const { form, setField, mark, network, quote } = deposit;
  // Also decides the key of the account row: when the way to pay changes between phone and
  // account, React mounts a new input instead of reusing the old one with another keyboard. With
  // mobile money the number goes into that row, so the person's separate phone field is left out.
  const isByPhone = isMobileMoney(channel);
  // The comparison is exact, so the code has to come in upper case; "ng" would give the general ID
  // field and no BVN.
  const isNigerian = country === 'NG';
  // Gives a row its props for one form field. The value and the handler come after the spread, so
  // they win over anything of the same name from mark. For example, field('city') shows form.city
  // and sends typed text to setField('city', text).
  const field = (name: keyof YellowCardForm) => ({
    ...mark(name),
    value: form[name],
    onChangeText: (text: string) => setField(name, text),
  });
  // An empty amount is not marked invalid, so an untouched form shows no error there; other text
  // is checked against the channel's limits. The promise of submit is not used here, so its
  // outcome has to reach the form through the deposit.
  return (
    <Form onSubmit={() => void deposit.submit()}>
      {payee === undefined ? (
        <AmountEntry
          value={deposit.amountText}
          onChange={deposit.setAmountText}
          symbol={channel.currency}
          available={channelLimits(channel)}
          invalid={deposit.amountText !== '' && !isWithinLimits(deposit.amount, channel)}
        />
      ) : (
        <FixedSum deposit={deposit} payee={payee} />
      )}
      <Group>
        <SelectRow label="Pay with" value={channelTitle(channel)} onPress={() => setPicker('channel')} />
        {channel.requiresNetwork ? (
          <SelectRow
            label="Provider"
            value={network && (network.name ?? network.networkId)}
            placeholder="Choose provider"
            onPress={() => setPicker('provider')}
          />
        ) : null}
        <FieldRow
          key={isByPhone ? 'phone' : 'account'}
          icon={isByPhone ? 'call-outline' : 'card-outline'}
          kind={isByPhone ? 'phone' : 'digits'}
          placeholder={isByPhone ? 'Mobile money number' : 'Your account number'}
          {...field('accountNumber')}
        />
      </Group>
      {quote ? <QuoteSummary quote={quote} currency={deposit.currency} /> : null}
      <PersonGroup
        firstName={field('firstName')}
        lastName={field('lastName')}
        birthDate={field('dob')}
        phone={isByPhone ? undefined : { placeholder: 'Phone number', ...field('phone') }}
        email={{ placeholder: 'Email', ...field('email') }}
      />
      <SectionLabel>ID</SectionLabel>
      <Group>
        <SelectRow
          label="ID type"
          value={YC_ID_TYPES.find(({ value }) => value === form.idType)?.label}
          placeholder="Choose"
          onPress={() => setPicker('idType')}
        />
        <FieldRow
          icon="id-card-outline"
          kind={isNigerian ? 'digits' : 'idNumber'}
          placeholder={isNigerian ? 'NIN (11 digits)' : 'ID number'}
          {...field('idNumber')}
        />
        {isNigerian ? (
          <FieldRow icon="finger-print-outline" kind="digits" placeholder="BVN" {...field('bvn')} />
        ) : null}
      </Group>
      <SectionLabel>Address</SectionLabel>
      <Group>
        <FieldRow
          icon="home-outline"
          kind="address"
          placeholder="Street address"
          {...field('addressLine1')}
        />
        <FieldRow
          icon="home-outline"
          kind="address"
          placeholder="Apartment, suite (optional)"
          {...field('addressLine2')}
        />
        <FieldRow icon="business-outline" kind="address" placeholder="City" {...field('city')} />
        <FieldRow icon="map-outline" kind="address" placeholder="State (optional)" {...field('state')} />
        <FieldRow
          icon="mail-open-outline"
          kind="postal"
          placeholder="Postal code (optional)"
          {...field('postalCode')}
        />
      </Group>
      <Pickers deposit={deposit} open={picker} onClose={() => setPicker(undefined)} />
    </Form>
  );
};
