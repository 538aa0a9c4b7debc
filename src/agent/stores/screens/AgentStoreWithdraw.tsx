/*
 * Takes a store withdrawal through three steps: an amount, an emailed code, and the result.
 * `useStoreWithdraw` holds the state and the calls, and the components here only draw what it
 * returns. Its `step` picks one body and one footer from two matching tables, so a new step needs
 * an entry in both. Sending the code has to come before confirming, because the code step and the
 * result read their amounts from `start`.
 */
import { Text, View } from 'react-native';
import { Chips } from '@/agent/core/components/Chips';
import { useTexts } from '@/agent/core/components/texts';
import { AmountEntry } from '@/agent/core/components/transfer/AmountEntry';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { OtpStep } from '@/agent/core/components/transfer/OtpStep';
import { SuccessStep } from '@/agent/core/components/transfer/SuccessStep';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { parseAmount } from '@/agent/core/rules/numbers';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { showAlert } from '@/platform/alerts';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { Form } from '@/ui/Form';
import { OwnerNotice } from '../components/OwnerNotice';
import { useStoreWithdraw } from '../hooks/useStoreWithdraw';
import { currencyDecimals, floorToCurrency, formatStoreMoney, moneyOrDash } from '../rules/storeMoney';

/**
 * Taken from the hook's return type, so the steps follow the hook when it changes.
 */
type Withdrawal = ReturnType<typeof useStoreWithdraw>;

/**
 * Draws no error message itself; the footer of the amount step shows it below.
 */
const AmountStep = ({ withdrawal }: { withdrawal: Withdrawal }) => {
  const texts = useTexts();
  // Without a chosen currency the empty string stands in, since the helpers and the entry below
  // are all given a currency.
  const { reading, balances, balance, currency = '', isTooMuch, busy, canSend } = withdrawal;
  // Submitting from the keyboard obeys the same conditions as the footer button. The chips appear
  // from two balances on. Max fills in the balance rounded down to what the currency can express,
  // so it can't exceed the balance. The label shows that same figure, but falls back to the raw
  // balance when rounding down gives nothing usable.
  return (
    <Form onSubmit={canSend && !busy ? () => void withdrawal.sendCode() : undefined}>
      <Text style={[texts.lead, { marginBottom: hp(0.6) }]}>
        {`Moves this amount from ${reading.store?.name || 'the store'} to your primary wallet. We'll email a 6-digit code to confirm.`}
      </Text>
      {balances.length > 1 ? (
        <View style={{ marginVertical: hp(0.8) }}>
          <Chips
            options={balances.map(({ symbol }) => ({ label: symbol, value: symbol }))}
            value={currency}
            onlyChooses={false}
            onChange={withdrawal.setCurrency}
          />
        </View>
      ) : null}
      <AmountEntry
        value={withdrawal.amount}
        onChange={withdrawal.setAmount}
        symbol={currency}
        decimals={currencyDecimals(currency)}
        invalid={isTooMuch}
        available={
          balance === undefined
            ? undefined
            : `${moneyOrDash(floorToCurrency(balance, currency) || balance, currency)} available`
        }
        onMax={() => withdrawal.setAmount(floorToCurrency(balance, currency))}
      />
    </Form>
  );
};

/**
 * Amount, currency and account come from `start`, not from the entry field, so the text describes
 * the withdrawal that the code belongs to. Resending runs the same `sendCode` as the first step.
 * Submitting stays undefined until `canConfirm` holds.
 */
const CodeStep = ({ withdrawal }: { withdrawal: Withdrawal }) => {
  const texts = useTexts();
  const { start, canConfirm } = withdrawal;
  const account = start?.recipientAccount ? ` (${start.recipientAccount})` : '';
  return (
    <>
      <Text style={[texts.lead, { marginBottom: hp(2) }]}>
        {`Withdrawing ${moneyOrDash(start?.amount, start?.currency)} to your primary wallet${account}.`}
      </Text>
      <OtpStep
        {...withdrawal.codeStep}
        busy={withdrawal.busy}
        error={withdrawal.error}
        onResend={() => void withdrawal.sendCode()}
        onSubmit={canConfirm ? () => void withdrawal.confirm() : undefined}
      />
    </>
  );
};

/** Moves money from a store to its owner's wallet. */
export const AgentStoreWithdraw = () => {
  const navigation = useAppNavigation();
  // Called before the owner check below returns early, as hooks must run in the same order on
  // every render.
  const withdrawal = useStoreWithdraw(useRouteParams<'AgentStoreWithdraw'>().storeId);
  const { reading, step, busy, error, start, isUnclear } = withdrawal;
  const close = () => navigation.goBack();

  // Leaves only through the second button; 'Keep going' has no handler and changes nothing here.
  const askToLeave = () =>
    showAlert('Cancel this withdrawal?', 'Nothing moves until you enter the code.', [
      { text: 'Keep going', style: 'cancel' },
      { text: 'Cancel', style: 'destructive', onPress: close },
    ]);

  // The finished step is exempt, so that the result stays on screen even if the reading no longer
  // says that this person is the owner.
  if (step !== 'done' && !reading.isOwner) {
    return (
      <TransferScreen title="Withdraw" onBack={close}>
        <OwnerNotice reading={reading} refusal="Only the store owner can withdraw funds." />
      </TransferScreen>
    );
  }

  // Tells two cases apart when there is nothing to choose from. One balance that `parseAmount`
  // can't read is enough for the error with its retry; if all of them can be read, or the list is
  // empty, the store really has nothing to withdraw.
  const withoutBalance = () =>
    reading.store?.balances.some(({ balance }) => parseAmount(balance) === undefined) ? (
      <ErrorState
        title="Couldn't load this balance"
        message="Check your connection and try again."
        onRetry={() => void reading.refetch()}
      />
    ) : (
      <EmptyState icon="wallet-outline" title="This store has nothing to withdraw yet" subtitle="" />
    );

  // The elements for all steps are created on each render, but only the one under `step` is
  // mounted. An unclear outcome still lands on `done`, where the pending note replaces the promise
  // that the money has moved.
  const bodies = {
    amount: withdrawal.balances.length > 0 ? <AmountStep withdrawal={withdrawal} /> : withoutBalance(),
    otp: <CodeStep withdrawal={withdrawal} />,
    done: (
      <SuccessStep
        title="Funds sent"
        pending={isUnclear}
        pendingNote="This is taking longer than usual. Look at this store's withdrawals before you send again."
        amount={formatStoreMoney(start?.amount, start?.currency) ?? ''}
        detail={
          isUnclear
            ? undefined
            : 'Moved to your primary wallet. From there you can cash out to a bank, cash or another wallet.'
        }
        againLabel="Back to the store"
        onAgain={close}
      />
    ),
  };

  // The message about too large an amount goes before an error from the hook, as it concerns what
  // is typed right now. After an unclear outcome there is no cash-out button, because the funds
  // may not have arrived in the wallet.
  const footers = {
    amount: (
      <>
        <ErrorText message={withdrawal.isTooMuch ? "That's more than this store has." : error} />
        <FooterButton
          title="Send code"
          loading={busy}
          disabled={!withdrawal.canSend}
          onPress={() => void withdrawal.sendCode()}
        />
      </>
    ),
    otp: (
      <FooterButton
        title="Confirm withdrawal"
        loading={busy}
        disabled={!withdrawal.canConfirm}
        onPress={() => void withdrawal.confirm()}
      />
    ),
    done: isUnclear ? null : (
      <FooterButton title="Cash out from my wallet" onPress={() => navigation.navigate('AgentWithdraw')} />
    ),
  };

  // Going back asks first only in the code step, and only while the outcome isn't unclear: the
  // question says that nothing has moved, which can't be promised after that. From `amount` and
  // `done` it closes at once.
  return (
    <TransferScreen
      title="Withdraw"
      step={step}
      forward={step !== 'amount'}
      busy={busy}
      isMoving={withdrawal.isMoving}
      onBack={step === 'otp' && !isUnclear ? askToLeave : close}
      footer={footers[step]}
    >
      {bodies[step]}
    </TransferScreen>
  );
};
