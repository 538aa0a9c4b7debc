/*
 * Moves a token between two wallets of the same user, by way of a form, a review and a result.
 * `useWalletTransfer` holds the wallets, the tokens, the amounts and the current stage, and
 * `TransferSteps` gets it as its flow. Loading happens on two levels: the wallets decide whether
 * there is a form at all, while the tokens of the source affect only the part with the amount. The
 * review and the result read `move.transfer` and draw nothing until it is there.
 */
import { useState } from 'react';
import { Spinner } from '@/agent/core/components/Spinner';
import { TokenIcon } from '@/agent/core/components/TokenIcon';
import { AmountEntry } from '@/agent/core/components/transfer/AmountEntry';
import { FieldRow, Group } from '@/agent/core/components/transfer/Group';
import { PickerSheet, type PickerOption } from '@/agent/core/components/transfer/PickerSheet';
import { PreviewAmount } from '@/agent/core/components/transfer/PreviewAmount';
import { SuccessStep } from '@/agent/core/components/transfer/SuccessStep';
import { Summary, type SummaryRow } from '@/agent/core/components/transfer/Summary';
import { formatSpendable } from '@/agent/core/rules/formats';
import { transferAmount } from '@/agent/core/rules/money';
import { plainNumber } from '@/agent/core/rules/numbers';
import { formatFeeLabel, type WalletOption } from '@/agent/core/rules/walletTransfer';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { useWalletTransfer } from '../hooks/useWalletTransfer';
import { TransferSteps } from '../components/TransferSteps';
import { WalletIcon } from '../components/WalletIcon';
import { WalletPair } from '../components/WalletPair';

type Move = ReturnType<typeof useWalletTransfer>;

/**
 * Serves both wallet sheets, each with the wallet of the opposite side as `other`. That row is
 * disabled, so the source can't also be picked as the destination. The comparison is by reference:
 * `other` must be an object out of this same list, as a copy of it would not match.
 */
const walletOptions = (wallets: WalletOption[], other: WalletOption | undefined): PickerOption[] =>
  wallets.map((wallet) => ({
    key: wallet.walletId,
    title: wallet.label,
    subtitle: wallet.isGenesis ? `Agent Wallet · ${wallet.address}` : wallet.address,
    leading: <WalletIcon kind={wallet.kind} />,
    disabled: wallet === other,
  }));

/**
 * Takes the place of the whole form when there are fewer than two wallets, since a transfer needs
 * one to take from and another to give to.
 */
const OneWallet = () => {
  const navigation = useAppNavigation();
  return (
    <EmptyState
      icon="git-compare-outline"
      title="One wallet so far"
      subtitle="Get an agent wallet to move money between it and your main wallet."
    >
      <PrimaryButton title="Get an agent wallet" onPress={() => navigation.navigate('AgentCheckout')} />
    </EmptyState>
  );
};

/**
 * Kept apart from the form so that a balance that is loading, failing or empty leaves the pair of
 * wallets on screen, where another source can be picked.
 */
const MoveAmount = ({ move, onPickToken }: { move: Move; onPickToken: () => void }) => {
  const { token, symbol } = move;
  // With a symbol already known, loading doesn't bring up the spinner; the entry below is drawn in
  // its reading state instead.
  if (move.tokensLoading && !symbol) return <Spinner isPart />;
  if (move.tokensError) {
    return (
      <ErrorState
        isPart
        title="Couldn't load this wallet's balance"
        message="Check your connection and try again."
        onRetry={() => void move.refetch()}
      />
    );
  }
  // Reached only when nothing is loading or failing, so no symbol here means that the source holds
  // nothing to move.
  if (!symbol) {
    return (
      <EmptyState
        isPart
        icon="wallet-outline"
        title=""
        subtitle={`${move.source?.label ?? 'This wallet'} has no balance to move.`}
      />
    );
  }
  // The symbol can be there before the token. Until the token arrives there is no balance to show
  // and no maximum to take, so both are left out. The maximum fills in the whole balance, with no
  // fee taken off here: for a balance of 100 the entry gets 100.
  return (
    <AmountEntry
      value={move.amountText}
      onChange={move.setAmountText}
      decimals={6}
      symbol={symbol}
      isReading={!token}
      onPickToken={move.tokens.length > 1 ? onPickToken : undefined}
      available={token && `${formatSpendable(token.balance)} ${symbol} available`}
      onMax={token && (() => move.setAmountText(plainNumber(token.balance)))}
      invalid={move.isTooMuch}
    />
  );
};

const MoveForm = ({ move }: { move: Move }) => {
  // One value for the three sheets, so no two are open together.
  const [sheet, setSheet] = useState<'from' | 'to' | 'token'>();
  // The default covers the time before a symbol is known, so that the summary never prints
  // "undefined" after a number.
  const { wallets, source, destination, token, symbol = '' } = move;
  // Sheets open through `move.edit`, not by setting the state directly; closing one has no need of
  // that.
  const open = (next: typeof sheet) => move.edit(() => setSheet(next));
  const close = () => setSheet(undefined);
  // Only troubles with the wallets replace the whole form. Those with the balance are left to
  // `MoveAmount`, and then just the note is hidden.
  if (move.walletsLoading) return <Spinner />;
  if (move.walletsError) {
    return (
      <ErrorState
        title="Couldn't load your wallets"
        message="Check your connection and try again."
        onRetry={() => void move.refetch()}
      />
    );
  }
  if (wallets.length < 2) return <OneWallet />;
  return (
    <>
      <WalletPair
        source={source}
        destination={destination}
        onPickSource={() => open('from')}
        onPickDestination={() => open('to')}
        onSwap={move.swap}
      />
      <MoveAmount move={move} onPickToken={() => open('token')} />
      {move.tokensError ? null : (
        <Group>
          <FieldRow
            icon="create-outline"
            kind="text"
            placeholder="Add a note (optional)"
            maxLength={80}
            value={move.memo}
            onChangeText={move.setMemo}
          />
        </Group>
      )}
      {move.amount > 0 ? (
        <Summary
          rows={[
            [`Fee (${formatFeeLabel(move.feeConfig)})`, `${transferAmount(move.fee)} ${symbol}`],
            [
              `${destination?.label ?? 'Wallet'} receives`,
              `${transferAmount(move.receives)} ${symbol}`,
              true,
            ],
          ]}
        />
      ) : null}
      <PickerSheet
        visible={sheet === 'from'}
        title="Send from"
        selectedKey={source?.walletId}
        options={walletOptions(wallets, destination)}
        onSelect={move.setSourceId}
        onClose={close}
      />
      <PickerSheet
        visible={sheet === 'to'}
        title="Send to"
        selectedKey={destination?.walletId}
        options={walletOptions(wallets, source)}
        onSelect={move.setDestinationId}
        onClose={close}
      />
      <PickerSheet
        visible={sheet === 'token'}
        title="Choose token"
        selectedKey={token?.tokenId}
        options={move.tokens.map(({ tokenId, symbol, balance }) => ({
          key: tokenId,
          title: symbol,
          subtitle: `${formatSpendable(balance)} available`,
          leading: <TokenIcon symbol={symbol} size={hp(4)} />,
        }))}
        onSelect={move.setTokenId}
        onClose={close}
      />
    </>
  );
};

/**
 * The heading shows what leaves the source, fee included, while the row "Arrives" shows what the
 * other wallet gets. With an amount of 99, a fee of 1 and a total deduction of 100, the heading
 * says 100 and the row says 99. A figure missing from the preview is shown as zero.
 */
const MoveReview = ({ move }: { move: Move }) => {
  if (!move.transfer) return null;
  const { preview, facts } = move.transfer;
  const { transfer } = preview;
  const inToken = (value: string | number | undefined) => `${transferAmount(value ?? 0)} ${facts.symbol}`;
  const rows: SummaryRow[] = [
    ['From', facts.from],
    ['To', facts.to],
    ...(facts.note ? [['Note', facts.note] as SummaryRow] : []),
    ['Arrives', inToken(transfer?.amount)],
    ['Fee', inToken(transfer?.platformFee)],
    ['Total deducted', inToken(transfer?.totalDeduction), true],
  ];
  return (
    <>
      <PreviewAmount
        caption="You're moving"
        amount={transferAmount(transfer?.totalDeduction ?? 0)}
        symbol={facts.symbol}
      />
      <Summary rows={rows} />
    </>
  );
};

/**
 * Unlike the heading of the review, this names the amount that arrives: 99 in a move of 100 with a
 * fee of 1. If the preview lacks it, `facts.receives` stands in.
 */
const MoveResult = ({ move }: { move: Move }) => {
  if (!move.transfer) return null;
  const { preview, facts } = move.transfer;
  return (
    <SuccessStep
      title="Moved"
      pending={move.pending}
      amount={`${transferAmount(preview.transfer?.amount ?? facts.receives)} ${facts.symbol}`}
      detail={`to ${facts.to}`}
      againLabel="Make another transfer"
      onAgain={move.reset}
    />
  );
};

/** Moves a token between two of the user's own wallets. */
export const AgentWalletTransfer = () => {
  // The route may come without params, and then the hook is given no address to start from.
  const { toAddress } = useRouteParams<'AgentWalletTransfer'>() ?? {};
  const move = useWalletTransfer(toAddress);
  // Mirrors the cases in which `MoveForm` has an amount to ask for: two wallets or more, and a
  // known symbol. Otherwise `isFormReady` is undefined, which sets "no form" apart from "form not
  // filled in". With a form it is false while the token is still being read or the amount is zero.
  // Change the conditions here together with those in `MoveForm` and `MoveAmount`.
  const hasForm = move.wallets.length >= 2 && move.symbol !== undefined;
  return (
    <TransferSteps
      title="Transfer between wallets"
      flow={move}
      isFormReady={hasForm ? move.token !== undefined && move.amount > 0 : undefined}
      form={<MoveForm move={move} />}
      confirm={<MoveReview move={move} />}
      success={<MoveResult move={move} />}
    />
  );
};
