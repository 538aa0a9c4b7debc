/*
 * Asks the server on mount whether the scam notice is still open for this person, and if so shows
 * a modal as soon as `whenInFront` runs its callback. The modal can be left only by Confirm, which
 * stays disabled until the first box is ticked. The second box decides whether Confirm also tells
 * the server to close the notice for good. Leaving the screen cancels whatever part of this is
 * still pending.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Modal, ScrollView, Text, View } from 'react-native';
import { useScreen } from '@/core/navigation/useScreen';
import { Colors } from '@/core/theme/Colors';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { p2pApi } from '@/p2p/data/p2pApi';
import { Checkbox } from '@/ui/Checkbox';
import { PrimaryButton } from '@/ui/PrimaryButton';

const MESSAGE =
  'To avoid becoming a victim of scammers, NEVER transfer funds before actually receiving the payment! Ensure the payment is successfully credited to your preferred account before selecting "I have received payment." Don\'t believe anyone who claims to be a customer support and convinces you to complete a transaction before you receive the payment - they\'re scammers. Once the seller confirms the order and transfers the assets to the buyer, the transaction is considered completed and cannot be disputed. QuimbelSarnix does not take any responsibility for transactions made outside of the platform.';

/**
 * Looked for anywhere within the server's message, so other words may stand around it. A message
 * that is missing or lacks it means no notice.
 */
const NOT_CLOSED = 'not_yet';
/**
 * Swallows failed requests, and as `onRequestClose` it keeps Android's back button from dismissing
 * the notice.
 */
const doNothing = () => undefined;

interface TickProps {
  text: string;
  isTicked: boolean;
  onChange: (isTicked: boolean) => void;
}

/**
 * The visible text is a separate element, so the checkbox carries the same words as its label for
 * screen readers.
 */
const Tick = ({ text, isTicked, onChange }: TickProps) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.tick}>
      <Checkbox
        aria-label={text}
        checked={isTicked}
        checkedColor={Colors.orange}
        borderColor={Colors.gray}
        onChange={onChange}
      />
      <Text style={styles.tickText}>{text}</Text>
    </View>
  );
};

/**
 * Warns of scammers before anybody trades. Only those who agree can go on; the warning comes again on each
 * visit until they say that they need it no more.
 */
export const ScamNoticeModal = () => {
  const styles = useStyles(createStyles);
  const { whenInFront } = useScreen();
  const [isShown, setShown] = useState(false);
  const [hasAgreed, setAgreed] = useState(false);
  // Takes effect on Confirm alone; ticking it without the first box leaves the button disabled.
  const [isLast, setLast] = useState(false);

  // An effect event sees the newest `whenInFront` without being a dependency, so the effect below
  // can keep its empty list and ask the server once per mount. It returns what `whenInFront`
  // returns, which the effect uses as its cleanup.
  const show = useEffectEvent(() => whenInFront(() => setShown(true)));
  useEffect(() => {
    // Does nothing until `show` has replaced it, so the cleanup can call it at whatever point the
    // screen is left.
    let leave = () => undefined as void;
    // Guards against an answer that comes after the unmount. The cleanup has already run by then,
    // so a callback registered by `show` would never be withdrawn.
    let isPlaced = true;
    const checkScamAlert = async () => {
      const { message } = await p2pApi.checkScamAlertStatus();
      if (isPlaced && message?.includes(NOT_CLOSED)) leave = show();
    };
    // When this cannot be read, the person trades without the warning.
    checkScamAlert().catch(doNothing);
    // Covers both orders of events: if the answer is still on its way, the flag stops it; if it
    // has arrived, `leave` withdraws the waiting callback.
    return () => {
      isPlaced = false;
      leave();
    };
  }, []);

  const handleConfirm = () => {
    // Not awaited: the modal closes at once, and a failed save does not hold the person back.
    if (isLast) p2pApi.updateScamAlertStatus({ scam_alert: 'closed' }).catch(doNothing);
    setShown(false);
  };

  return (
    <Modal transparent statusBarTranslucent visible={isShown} animationType="fade" onRequestClose={doNothing}>
      <View style={styles.layer}>
        <View role="alertdialog" aria-label="Notice" aria-modal style={styles.card}>
          <ScrollView persistentScrollbar style={styles.scroll}>
            <View aria-hidden style={styles.badge}>
              <Text allowFontScaling={false} style={styles.mark}>
                !
              </Text>
            </View>
            <Text role="heading" style={styles.title}>
              Notice
            </Text>
            <Text style={styles.message}>{MESSAGE}</Text>
            <Tick
              text="I have read and agree to the above content"
              isTicked={hasAgreed}
              onChange={setAgreed}
            />
            <Tick text="Don't show me again" isTicked={isLast} onChange={setLast} />
          </ScrollView>
          <PrimaryButton
            title="Confirm"
            disabled={!hasAgreed}
            buttonStyle={[styles.button, hasAgreed ? styles.ready : styles.waiting]}
            textStyle={hasAgreed ? undefined : styles.waitingText}
            onPress={handleConfirm}
          />
        </View>
      </View>
    </Modal>
  );
};

/**
 * Shared by width, height and radius: 52 with a radius of 26 gives a circle.
 */
const BADGE = 52;

/**
 * `scroll` may shrink but not grow. A short text keeps the card small, while a long one scrolls
 * once the card reaches its greatest height, and Confirm stays in view because it stands outside
 * the ScrollView.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  card: {
    width: wp(80),
    // Of its layer: in split screen the window is lower than it was at start.
    maxHeight: '88%',
    padding: 20,
    borderRadius: borderRadius.xxl,
    backgroundColor: colors.white,
  },
  badge: {
    alignSelf: 'center',
    width: BADGE,
    height: BADGE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BADGE / 2,
    backgroundColor: Colors.orange,
  },
  mark: { color: colors.white, fontFamily: 'MontserratBold', fontSize: 28 },
  title: {
    marginVertical: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  message: { color: colors.text, fontSize: typography.sizes.base, lineHeight: typography.sizes.base * 1.45 },
  tick: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44, marginTop: spacing.xs },
  tickText: { flex: 1, color: colors.text, fontSize: typography.sizes.base },
  button: { marginTop: spacing.md, marginBottom: 0 },
  ready: { backgroundColor: Colors.orange },
  waiting: { backgroundColor: Colors.lightGray, opacity: 1 },
  waitingText: { color: colors.textMuted },
}));
