import { Text, View } from 'react-native';
import { AmountEntry } from '@/agent/core/components/transfer/AmountEntry';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { OtpStep } from '@/agent/core/components/transfer/OtpStep';
import { SuccessStep } from '@/agent/core/components/transfer/SuccessStep';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { showAlert } from '@/platform/alerts';
import { Form } from '@/ui/Form';
import { Chips } from '../components/Chips';
import { Loading } from '../components/Loading';
import { useStoreWithdraw } from '../hooks/useStoreWithdraw';
import { currencyDecimals, floorToCurrency, formatStoreMoney, moneyOrDash } from '../rules/storeMoney';

type Withdrawal = ReturnType<typeof useStoreWithdraw>;

const AmountStep = ({ withdrawal }: { withdrawal: Withdrawal }) => {
  const shared = useTransferStyles();
  const { store, balances, balance, currency = '', isTooMuch, busy, canSend } = withdrawal;
  return (
    <Form onSubmit={canSend && !busy ? () => void withdrawal.sendCode() : undefined}>
      <Text style={shared.lead}>
        {`Moves this amount from ${store?.name || 'the store'} to your primary wallet. We'll email a 6-digit code to confirm.`}
      </Text>
      {balances.length > 1 ? (
        <View style={{ marginVertical: hp(1.2) }}>
          <Chips
            options={balances.map(({ symbol }) => ({ label: symbol, value: symbol }))}
            value={currency}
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
      <ErrorText message={isTooMuch ? "That's more than this store has." : undefined} />
    </Form>
  );
};

const CodeStep = ({ withdrawal }: { withdrawal: Withdrawal }) => {
  const shared = useTransferStyles();
  const { start, canConfirm } = withdrawal;
  const account = start?.recipientAccount ? ` (${start.recipientAccount})` : '';
  return (
    <>
      <Text style={[shared.lead, { marginBottom: hp(2) }]}>
        {`Withdrawing ${moneyOrDash(start?.amount ?? withdrawal.amount, start?.currency ?? withdrawal.currency)} to your primary wallet${account}.`}
      </Text>
      <OtpStep
        code={withdrawal.code}
        onChangeCode={withdrawal.setCode}
        countdown={withdrawal.countdown}
        expired={withdrawal.expired}
        busy={withdrawal.busy}
        error={withdrawal.error}
        onResend={() => void withdrawal.sendNewCode()}
        onSubmit={canConfirm ? () => void withdrawal.confirm() : undefined}
      />
    </>
  );
};

/** Moves money from a store to its owner's wallet. */
export const AgentStoreWithdraw = () => {
  const navigation = useAppNavigation();
  const shared = useTransferStyles();
  const withdrawal = useStoreWithdraw(useRouteParams<'AgentStoreWithdraw'>().storeId);
  const { phase, busy, error, start, pending } = withdrawal;
  const close = () => navigation.goBack();

  const askToLeave = () =>
    showAlert('Cancel this withdrawal?', 'Nothing moves until you enter the code.', [
      { text: 'Keep going', style: 'cancel' },
      { text: 'Cancel', style: 'destructive', onPress: close },
    ]);

  if (phase !== 'done' && (withdrawal.isLoading || !withdrawal.isOwner)) {
    return (
      <TransferScreen title="Withdraw" onBack={close}>
        {withdrawal.isLoading ? (
          <Loading />
        ) : (
          <Text style={shared.lead}>Only the store owner can withdraw funds.</Text>
        )}
      </TransferScreen>
    );
  }

  const isEmpty = withdrawal.balances.length === 0;
  const bodies = {
    amount: isEmpty ? (
      <Text style={shared.lead}>This store has nothing to withdraw yet.</Text>
    ) : (
      <AmountStep withdrawal={withdrawal} />
    ),
    otp: <CodeStep withdrawal={withdrawal} />,
    done: (
      <SuccessStep
        title="Funds sent"
        pending={pending}
        pendingNote="This is taking longer than usual. Look at this store's withdrawals before you send again."
        amount={
          formatStoreMoney(start?.amount ?? withdrawal.amount, start?.currency ?? withdrawal.currency) ?? ''
        }
        detail={
          pending
            ? undefined
            : 'Moved to your primary wallet. From there you can cash out to a bank, cash or another wallet.'
        }
        againLabel="Back to the store"
        onAgain={close}
      />
    ),
  };

  const footers = {
    amount: (
      <>
        <ErrorText message={error} />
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
    done: pending ? null : (
      <FooterButton title="Cash out from my wallet" onPress={() => navigation.navigate('AgentWithdraw')} />
    ),
  };

  return (
    <TransferScreen
      title="Withdraw"
      step={phase}
      forward={phase !== 'amount'}
      busy={busy}
      isMoving={withdrawal.isMoving}
      onBack={phase === 'otp' && !withdrawal.isUnclear ? askToLeave : close}
      footer={footers[phase]}
    >
      {bodies[phase]}
    </TransferScreen>
  );
};
