/*
 * Lets a person exchange one token for another, in a general swap mode or a mode for trading USDC.
 * The outer component keeps the mode and mounts a separate panel for each. The panel calls the
 * swap hook once and passes its state down to the form and the button, so both work on the same
 * quote. When the hook has a result, the result replaces the form, and clearing it brings the form
 * back.
 */
import { useState, type PropsWithChildren } from 'react';
import { Text } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { TabSwitch } from '@/agent/core/components/TabSwitch';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useHoldAfterWait } from '@/core/navigation/useHoldAfterWait';
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { HeldTaps, useHeldTaps } from '@/platform/heldTaps';
import { STATUS } from '@/platform/toldAtOnce';
import { ErrorState } from '@/ui/ErrorState';
import { SwapForm } from '../components/swap/SwapForm';
import { SwapResult } from '../components/swap/SwapResult';
import { useSwap } from '../hooks/useSwap';
import type { SwapMode } from '../rules/swapPair';

const MODES = [
  ['swap', 'Currency swap'],
  ['trade', 'Trade USDC'],
] as const;

interface SwapPanelProps {
  mode: SwapMode;
  onChangeMode: (mode: SwapMode) => void;
}

/**
 * Loading comes before the errors, so a reload shows the spinner again. A single retry covers both
 * rates and balances; if both have failed, the title names the rates.
 */
const SwapBody = ({ mode, swap }: { mode: SwapMode; swap: ReturnType<typeof useSwap> }) => {
  if (swap.loading) return <Spinner />;
  if (swap.loadError || swap.assetsError) {
    return (
      <ErrorState
        title={swap.loadError ? "Couldn't load rates" : "Couldn't load your balances"}
        message="Check your connection and try again."
        onRetry={() => void swap.reload()}
      />
    );
  }
  return <SwapForm mode={mode} swap={swap} />;
};

/**
 * Holds all taps on the form while its swap is being sent or followed, also when the person may leave again.
 */
const HeldWhile = ({ isBusy, children }: PropsWithChildren<{ isBusy: boolean }>) => (
  <HeldTaps value={useHeldTaps() || isBusy}>{children}</HeldTaps>
);

const SwapButton = ({ mode, swap }: { mode: SwapMode; swap: ReturnType<typeof useSwap> }) => {
  const { fromSymbol, toSymbol } = swap;
  // An amount to receive is not enough by itself: while a new quote is being fetched, or after it
  // failed, a figure still present must not be acted on.
  const isPriced = swap.receive !== undefined && !swap.quoteError && !swap.isQuoting;
  // May also hold an empty symbol instead of a boolean, so it is only used negated.
  const isReady = toSymbol && swap.amount > 0 && isPriced && !swap.problem && !swap.loading;
  const send = () => void swap.swap();
  // Asked when an earlier swap of the same kind has no known outcome yet. Only the second button
  // sends; cancelling leaves everything as it was.
  const askFirst = () =>
    showAlert(
      'Swap again?',
      `An earlier swap of ${fromSymbol} to ${toSymbol} may still go through. You would then have swapped twice.`,
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Swap anyway', style: 'destructive', onPress: send },
      ],
    );
  return (
    <FooterButton
      title={
        toSymbol
          ? `${mode === 'trade' ? 'Trade' : 'Swap'} ${fromSymbol} for ${toSymbol}`
          : 'Select currency first'
      }
      loading={swap.busy}
      disabled={!isReady}
      onPress={swap.unansweredSame ? askFirst : send}
    />
  );
};

/**
 * The tabs sit inside HeldWhile because changing the mode unmounts this panel, and with it the
 * state of a swap that is still being followed. The footer prefers the error of the last attempt
 * to a problem with the current input.
 */
const SwapPanel = ({ mode, onChangeMode }: SwapPanelProps) => {
  const navigation = useAppNavigation();
  const swap = useSwap(mode);
  const { result } = swap;
  useHoldAfterWait(swap.busy);
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <TransferScreen
      title={mode === 'trade' ? 'Trade USDC' : 'Swap'}
      step={result ? 'result' : 'form'}
      isMoving={swap.isMoving}
      onBack={() => navigation.goBack()}
      footer={
        result ? (
          <FooterButton title="Done" onPress={() => navigation.goBack()} />
        ) : (
          <>
            <ErrorText message={swap.error ?? swap.problem} />
            {swap.busy ? (
              <Text {...STATUS} style={[texts.note, styles.progress]}>
                Processing your swap. This can take up to 90 seconds.
              </Text>
            ) : null}
            <SwapButton mode={mode} swap={swap} />
          </>
        )
      }
    >
      {result ? (
        <SwapResult outcome={result} onAgain={swap.clearResult} />
      ) : (
        <HeldWhile isBusy={swap.busy}>
          <TabSwitch tabs={MODES} value={mode} style={styles.tabs} onChange={onChangeMode} />
          <SwapBody mode={mode} swap={swap} />
        </HeldWhile>
      )}
    </TransferScreen>
  );
};

/** Exchanges one token for another. */
export const AgentSwap = () => {
  const params = useRouteParams<'AgentSwap'>();
  // The route parameter only sets the first mode, and anything but "trade" opens the swap. Later
  // changes come from the tabs.
  const [mode, setMode] = useState<SwapMode>(params?.mode === 'trade' ? 'trade' : 'swap');
  // Each mode starts with a panel of its own, without what was chosen in the other.
  return <SwapPanel key={mode} mode={mode} onChangeMode={setMode} />;
};

const createStyles = themed(() => ({
  tabs: { marginBottom: hp(1.6) },
  progress: { marginTop: hp(1.2), textAlign: 'center' },
}));
