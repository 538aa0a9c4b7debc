/*
 * Shows the user's lasting deposit address on a chain, with its QR code, steps and warnings, and a
 * banner when a deposit arrives. Two hooks decide what is drawn: `useOwnUsdcAddress` gives the
 * address, and `useUsdcDeposit` a deposit of a stated amount. If there is such a deposit, or there
 * is none and the status is 'legacy', the whole view goes to `UsdcNetworkDeposit` with the same
 * `flow`. Otherwise a spinner, an error or the address follows, while `onMoving` keeps the caller
 * informed of a running confirmation.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { Text, View } from 'react-native';
import { CopyField } from '@/agent/core/components/CopyField';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import type { FeeConfig } from '@/agent/core/data/records/ledger';
import type { UsdcChain, UsdcDepositAddress } from '@/agent/core/data/records/payments';
import { formatToken } from '@/agent/core/rules/money';
import { hp, wp } from '@/core/theme/size';
import { MONEY_IN } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { ALERT, STATUS } from '@/platform/toldAtOnce';
import { ErrorState } from '@/ui/ErrorState';
import { QrCode } from '@/ui/QrCode';
import { useCopyMark } from '@/ui/useCopyMark';
import { useDepositArrival } from '../../hooks/useDepositArrival';
import { useOwnUsdcAddress } from '../../hooks/useOwnUsdcAddress';
import { useUsdcDeposit } from '../../hooks/useUsdcDeposit';
import { addressMinLine, NETWORK_NAMES, usdcOrigin } from '../../rules/usdcDepositRules';
import { NumberedSteps } from '../NumberedSteps';
import { EarlierDeposit, UsdcNetworkDeposit } from './UsdcNetworkDeposit';
import { CODE_WIDTH, useUsdcStyles } from './useUsdcStyles';
import { DepositHeading } from './DepositHeading';

const MARK_MS = 1500;

/**
 * `send` begins with a space because `Instructions` sets it straight after the network's name,
 * which is drawn apart in bold. The components look their texts up by chain, so both entries need
 * the same keys.
 */
const TEXTS = {
  polygon: {
    loading: 'Loading your Polygon address…',
    failure: "Couldn't load your Polygon address. Please try again.",
    hint: 'Send to your own Polygon address below. It arrives as USDq.',
    addressLabel: 'Your Polygon address',
    copy: 'Copy the address above or scan the QR code.',
    send: ' network, from any wallet or exchange.',
    arrival: 'USDq is added to your balance about 2 minutes after the transfer confirms.',
  },
  stellar: {
    loading: 'Loading your Stellar deposit details…',
    failure: "Couldn't load your Stellar deposit details. Please try again.",
    hint: 'Send to the Stellar address below with your memo. It arrives as USDq.',
    addressLabel: 'Stellar address',
    copy: 'Copy the address and the memo, or scan the QR code for the address.',
    send: ' network and paste the memo into the memo field.',
    arrival: 'USDq is added to your balance about a minute after the payment.',
  },
};

/**
 * Gets its props by spreading `arrival`, so their names must match the fields that
 * `useDepositArrival` returns.
 */
const ArrivalBanner = ({ amount, symbol }: { amount: number; symbol: string }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <View {...STATUS} style={styles.banner}>
      <Ionicons name="checkmark-circle" size={hp(3)} color={MONEY_IN} />
      <View style={styles.bannerTexts}>
        <Text style={texts.strong}>Deposit received</Text>
        <Text style={texts.body}>{`${formatToken(amount, symbol)} added to your balance.`}</Text>
      </View>
    </View>
  );
};

const Instructions = ({ chain }: { chain: UsdcChain }) => {
  const styles = useUsdcStyles();
  const texts = useTexts();
  const { copy, send, arrival } = TEXTS[chain];
  // The middle step mixes plain and bold text and is therefore an element, while its neighbours
  // are strings; `NumberedSteps` is given both kinds in one array.
  const steps = [
    copy,
    <>
      Send <Text style={styles.strong}>USDC</Text> on the{' '}
      <Text style={styles.strong}>{NETWORK_NAMES[chain]}</Text>
      {send}
    </>,
    arrival,
  ];
  return (
    <View style={styles.box}>
      <Text role="heading" style={texts.strong}>
        Instructions
      </Text>
      <NumberedSteps steps={steps} />
    </View>
  );
};

const OnlyThisToken = ({ chain, token }: { chain: UsdcChain; token: UsdcDepositAddress['token'] }) => {
  const styles = useUsdcStyles();
  // May come back empty, in which case the second text is left out and the warning above it stays.
  const origin = usdcOrigin(chain, token);
  return (
    <View style={[styles.box, styles.warning]}>
      <Text style={styles.warningText}>
        Send <Text style={styles.strongWarning}>{`USDC on ${NETWORK_NAMES[chain]} only`}</Text>
        {". Any other token or network can't be recovered."}
      </Text>
      {origin ? (
        <Text selectable style={styles.warningText}>
          {origin}
        </Text>
      ) : null}
    </View>
  );
};

const OwnAddress = ({ chain, details }: { chain: UsdcChain; details: UsdcDepositAddress }) => {
  const styles = useUsdcStyles();
  const texts = useTexts();
  // One set of marks serves both the address and the memo, told apart by `what`.
  const marks = useCopyMark(MARK_MS);
  // The memo is what matches a Stellar payment to the user, so it gets a copy field of its own
  // there. On another chain a memo in the details would not be shown.
  const { address, memo, minAmount, fee, token } = details;
  const minLine = addressMinLine(minAmount, fee);
  return (
    <>
      <View style={styles.code}>
        <QrCode value={address} size={CODE_WIDTH} label="QR code of the address" />
      </View>
      <CopyField label={TEXTS[chain].addressLabel} value={address} what="address" marks={marks} />
      {memo && chain === 'stellar' ? (
        <CopyField label="Your memo" value={memo} what="memo" marks={marks} />
      ) : null}
      {minLine ? <Text style={texts.note}>{minLine}</Text> : null}
      {chain === 'stellar' ? (
        <Text {...ALERT} style={texts.error}>
          {"Include this memo or we can't match your deposit."}
        </Text>
      ) : null}
      <Instructions chain={chain} />
      <OnlyThisToken chain={chain} token={token} />
    </>
  );
};

interface UsdcDepositProps {
  /** The agents user id. */
  userId: string;
  chain: UsdcChain;
  /**
   * The fee for deposits in USDC; null where there is none, undefined while the fee schedule has not been read.
   */
  fee: FeeConfig | null | undefined;
  /** Called with true when a confirmation has left, and with false when it has ended. */
  onMoving: (isMoving: boolean) => void;
}

/** USDC from any wallet or exchange, sent to an address that stays the user's own. */
export const UsdcOwnAddressDeposit = ({ userId, chain, fee, onMoving }: UsdcDepositProps) => {
  const styles = useUsdcStyles();
  const { status, address, reload } = useOwnUsdcAddress(userId, chain);
  const flow = useUsdcDeposit(userId, chain);
  // `deposit` has three states: undefined while it is not known yet, null when there is none, and
  // otherwise the deposit. The conditions below rest on the difference between the first two, so a
  // plain test for falsiness can't replace them.
  const { deposit, busy } = flow;
  // A tab stays mounted behind the others.
  const isSeen = useIsFocused();
  // Arrivals are watched while the screen is in focus, the address is ready and it is certain that
  // no deposit of a stated amount is open. The strict comparison with null keeps the watch off as
  // long as `deposit` is undefined.
  const arrival = useDepositArrival(userId, isSeen && status === 'ready' && deposit === null);

  // `busy` is also true while a new deposit is being created, when there is none yet. Asking for a
  // deposit as well leaves that case out, so the caller is not told of a confirmation.
  const isMoving = busy && Boolean(deposit);
  // Calls the newest `onMoving` without making it a dependency, so a caller that passes a fresh
  // function at each render does not set off the effect again.
  const tellMoving = useEffectEvent(onMoving);
  useEffect(() => {
    tellMoving(isMoving);
    // Runs before each change of `isMoving` takes effect and at unmount, so the caller is not left
    // at true if the component goes away in the middle of a confirmation. When a confirmation
    // begins, the caller hears false from the cleanup and then true.
    return () => tellMoving(false);
  }, [isMoving]);

  // A deposit of a stated amount that was begun before the user had an address may have been paid: it is shown
  // first.
  if (deposit || (deposit === null && status === 'legacy')) {
    // An undefined `deposit` does not lead here even when the status is 'legacy', so the amount
    // form can't flash up before an open deposit has been found.
    return <UsdcNetworkDeposit flow={flow} chain={chain} fee={fee} />;
  }
  const content = () => {
    // Waits for both hooks. If the address alone were enough, it could appear for a moment and
    // then give way to an open deposit.
    if (deposit === undefined || status === 'loading') return <Spinner text={TEXTS[chain].loading} />;
    // Goes by the address and not by the status, so whatever else leaves it missing after loading
    // ends in the error with a retry.
    if (!address) {
      return <ErrorState isPart message={TEXTS[chain].failure} retryTitle="Try again" onRetry={reload} />;
    }
    return (
      <View style={styles.block}>
        <OwnAddress chain={chain} details={address} />
        <EarlierDeposit flow={flow} />
      </View>
    );
  };
  // The heading stands above the spinner and the error too, but its hint waits for the address,
  // since it tells the user to send to what is shown below.
  return (
    <>
      {arrival ? <ArrivalBanner {...arrival} /> : null}
      <DepositHeading chain={chain} hint={address ? TEXTS[chain].hint : undefined} />
      {content()}
    </>
  );
};

/**
 * `bannerTexts` takes the width beside the icon, so that a long sum wraps within the banner.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    marginBottom: hp(1.6),
    padding: wp(3.5),
    borderRadius: borderRadius.lg,
    backgroundColor: colors.successLight,
  },
  bannerTexts: { flex: 1 },
}));
