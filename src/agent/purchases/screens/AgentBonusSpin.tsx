/*
 * Draws the screen on which a user spins for a free wallet, spins again or keeps the drawn one.
 * The spin itself lives in useBonusSpin; the flags here are derived from its phase, draw and
 * landing on each render, and they choose between a spinner, a load error, an empty state and the
 * wheel with its result. The footer starts a spin, the wheel gets its landing and reports back
 * through onLanded, and the card of the drawn wallet is held back while the phase is still
 * 'spinning'. The one thing remembered here is whether the first spin is still on, because the
 * route's parameters belong to that one.
 */
import { useState } from 'react';
import { ScrollView, StatusBar, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Spinner } from '@/agent/core/components/Spinner';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { showAlert } from '@/platform/alerts';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { ALERT, STATUS } from '@/platform/toldAtOnce';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { FlowGuard } from '@/ui/FlowStep';
import { useIsLate } from '@/ui/StillLooking';
import { CK, useBrand } from '../components/kit/colors';
import { AccentCta } from '../components/spin/AccentCta';
import { ClaimedPill } from '../components/spin/ClaimedPill';
import { FreeWallets } from '../components/spin/FreeWallets';
import { DrawnCard, KeptCard } from '../components/spin/ResultCard';
import { SpinFooter } from '../components/spin/SpinFooter';
import { SpinWheel } from '../components/spin/SpinWheel';
import { useBonusSpin } from '../hooks/useBonusSpin';
import { useInSight } from '../hooks/useInSight';
import { freeWalletProgress, spinBounty } from '../rules/spinWheelRules';

const { typography } = theme;

/**
 * The wheel takes the window's width less BESIDE_WHEEL, up to this size: a width of 360 gives 288,
 * and one of 430 gives 320 instead of 358.
 */
const LARGEST_WHEEL = 320;
const BESIDE_WHEEL = 72;

const STILL_LOOKING = 'This is taking longer than usual. We are still checking which wallet is yours.';

/**
 * Taken from the hook, so that statusLine follows whatever the hook returns.
 */
type Bonus = ReturnType<typeof useBonusSpin>;

/**
 * The order of the cases matters. 'spinning' comes before the draw is looked at, since a re-spin
 * still carries the earlier wallet, whose text would be wrong while the wheel turns. 'keeping' has
 * no case of its own and goes on with the text for the re-spins left: 2 gives "2 re-spins left", 1
 * gives "1 re-spin left", and 0 tells the user to keep the wallet.
 */
const statusLine = ({ phase, draw, respinsLeft }: Bonus): string | undefined => {
  if (phase === 'kept') return undefined;
  if (phase === 'spinning') return 'Picking your wallet…';
  if (!draw) return 'Free. Re-spin up to twice, then keep one.';
  if (respinsLeft === 0) return 'No re-spins left. Keep this wallet to finish.';
  return `${respinsLeft} re-spin${respinsLeft === 1 ? '' : 's'} left. A re-spin replaces this wallet.`;
};

/** The wheel on which the free wallet of a bought name is drawn. */
export const AgentBonusSpin = () => {
  const navigation = useAppNavigation();
  const params = useRouteParams<'AgentBonusSpin'>();
  // The screen's parameters are about the first spin: later ones came with other names.
  const [isFirst, setIsFirst] = useState(true);
  // Once the user has gone on to a next spin this is undefined, and the name and tier below come
  // from nextSpin.
  const own = isFirst ? params : undefined;
  const brand = useBrand();
  const { width } = useWindowDimensions();
  const bonus = useBonusSpin();
  // The scroll view, the sheet and the result card each report their layout to this hook:
  // measureRoom, measurePart and reveal have to stay on those three views.
  const { scroller, measureRoom, measurePart, reveal, backToTop } = useInSight();

  const { phase, draw, nextSpin, landing, credits } = bonus;
  const isKept = phase === 'kept';
  const isSpinning = phase === 'spinning';
  // Having no spins left is not enough for the empty state: a wallet that is drawn can still be
  // kept, and a kept one still has to be shown.
  const isOut = bonus.outOfSpins && !draw && !isKept;
  // During a re-spin the draw is still the earlier wallet, so its card is hidden until the wheel
  // has landed.
  const isDrawShown = Boolean(draw) && !isSpinning;
  // With || an empty name in the parameters also gives way to the name of the next spin; ?? would
  // let it stand.
  const boughtName = own?.name || nextSpin?.name || '';
  const isPremium = (own?.tier ?? nextSpin?.tier) === 'premium';
  const drawnName = draw?.vanityName ?? '';
  const progress = freeWalletProgress(bonus.wave);
  // Counts the waits for an answer: a spin that has no landing yet, and a keep. Once the landing
  // is there the wheel is just turning to its end, which is not late.
  const isLate = useIsLate((isSpinning && !landing) || phase === 'keeping');
  const status = isLate ? STILL_LOOKING : statusLine(bonus);

  // Asks first in the phases 'drawn' and 'spinning', where a choice is still open. In the others
  // it goes back at once.
  const leave = () => {
    if (phase !== 'drawn' && !isSpinning) {
      navigation.goBack();
      return;
    }
    // A first spin has no draw yet and so no name to tell, which is why it gets the shorter text.
    showAlert(
      'Leave without choosing?',
      draw
        ? `${drawnName} stays reserved and is added to your agents in a few minutes.`
        : 'Your spin is saved.',
      [
        { text: 'Stay', style: 'cancel' },
        { text: 'Leave', onPress: () => navigation.goBack() },
      ],
    );
  };

  // Chooses what stands in the scroll view. Loading and failure are looked at before isOut, so
  // neither is shown as having no spins. The footer below is left out under the same three
  // conditions; a new early return here needs its counterpart there.
  const body = () => {
    if (bonus.loading) return <Spinner color="#FFFFFF" />;
    if (bonus.hasFailed) {
      return (
        <View style={styles.sheet}>
          <ErrorState
            title="Couldn't load your spins"
            message="Check your connection and try again."
            onRetry={bonus.retry}
          />
        </View>
      );
    }
    // The checkout replaces this screen, so going back from it does not lead to the empty state
    // again.
    if (isOut) {
      return (
        <View style={styles.sheet}>
          <EmptyState
            icon="gift-outline"
            title="No spins right now"
            subtitle="Each agent name you buy comes with a spin for a free wallet."
          >
            <AccentCta title="Get an agent" onPress={() => navigation.replace('AgentCheckout')} />
          </EmptyState>
        </View>
      );
    }
    // The winner is marked on the wheel just while the draw is shown, so the segment does not give
    // the result away during the turn. The result's key counts 'keeping' as 'drawn': the card
    // stays mounted while the keep is under way, and a keep that fails returns to the same card.
    // 'kept' has another key, so the new card is mounted and laid out afresh, and its onLayout
    // calls reveal. A re-spin removes the card and mounts it again, which has the same effect.
    return (
      <>
        <View style={styles.stage}>
          {boughtName ? <ClaimedPill name={boughtName} isPremium={isPremium} /> : null}
          <Text role="heading" aria-level={2} style={styles.title}>
            {isKept ? 'Your free wallet is yours' : 'Spin for your free wallet'}
          </Text>
          <Text style={styles.lede}>
            Your name came with a free agent wallet. Some wallets hold a cash bounty.
          </Text>
          <SpinWheel
            size={Math.min(width - BESIDE_WHEEL, LARGEST_WHEEL)}
            labels={bonus.labels}
            landing={landing}
            spinning={isSpinning}
            winner={isDrawShown ? landing?.idx : undefined}
            onLanded={bonus.landed}
          />
          {isKept ? null : (
            <View style={styles.told}>
              {status ? (
                <Text {...STATUS} style={styles.status}>
                  {status}
                </Text>
              ) : null}
              {bonus.error ? (
                <Text {...ALERT} style={styles.error}>
                  {bonus.error}
                </Text>
              ) : null}
            </View>
          )}
        </View>
        <View style={styles.sheet} onLayout={measurePart}>
          {isKept || isDrawShown ? (
            <View key={phase === 'keeping' ? 'drawn' : phase} {...STATUS} onLayout={reveal}>
              {isKept ? (
                <KeptCard name={bonus.keptName || drawnName} boughtName={boughtName} />
              ) : (
                <DrawnCard
                  name={drawnName}
                  bounty={spinBounty(draw)}
                  isEarlier={draw?.alreadyPending === true}
                />
              )}
            </View>
          ) : null}
          {credits > 1 && !draw ? (
            <Text style={styles.note}>{`You have ${credits} spins, one for each name you bought.`}</Text>
          ) : null}
          {progress ? <FreeWallets {...progress} /> : null}
          <Text style={styles.disclaimer}>
            Every name purchase includes one free agent wallet from a limited pool. Spins let you choose which
            wallet, not get more of them. Bounty amounts vary and many wallets have none. The wheel is for
            show: QuimbelSarnix assigns the wallet and any bounty.
          </Text>
        </View>
      </>
    );
  };

  // Wraps an action of the footer so that the page first goes back to the top, where the wheel is.
  // The footer stands outside the scroll view and can be pressed while the wheel is scrolled out
  // of sight.
  const fromTop = (run: () => void) => () => {
    backToTop();
    run();
  };

  // The guard is told the phase as its step, and is busy while a spin or a keep is under way.
  // Header and footer are siblings of the scroll view, so they stay in place while the content
  // scrolls.
  return (
    <FlowGuard step={phase} isBusy={phase === 'spinning' || phase === 'keeping'}>
      <SafeAreaView edges={['top']} style={[styles.page, { backgroundColor: brand }]}>
        <StatusBar barStyle="light-content" />
        <View style={styles.header}>
          <Pressable role="button" aria-label="Back" style={styles.back} onPress={leave}>
            <Ionicons name="arrow-back" size={20} color="#FFFFFF" />
          </Pressable>
          <Text role="heading" style={styles.heading}>
            Bonus spin
          </Text>
        </View>
        <ScrollView
          ref={scroller}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.content}
          onLayout={measureRoom}
        >
          {body()}
        </ScrollView>
        {bonus.loading || bonus.hasFailed || isOut ? null : (
          <SpinFooter
            bonus={{ ...bonus, spin: fromTop(bonus.spin) }}
            onNext={fromTop(() => {
              // Goes together with next(): without it the following spin would still carry the
              // name and tier from the route's parameters.
              setIsFirst(false);
              bonus.next();
            })}
            onMyAgents={() => navigation.popTo('AgentMyAgents')}
          />
        )}
      </SafeAreaView>
    </FlowGuard>
  );
};

/**
 * The stage lies straight on the brand colour, and the sheet is the rounded panel below it. Both
 * content and sheet have flexGrow, so the panel reaches down to the end of the scroll view when
 * there is little in it. The back button's radius is half of its 44 points, which makes it a
 * circle.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    paddingHorizontal: wp(5),
    paddingVertical: hp(1),
  },
  back: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    borderRadius: 22,
    backgroundColor: 'rgba(255,255,255,0.14)',
  },
  heading: { flex: 1, color: '#FFFFFF', fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  content: { flexGrow: 1 },
  stage: {
    alignItems: 'center',
    gap: hp(1.2),
    paddingHorizontal: wp(5),
    paddingTop: hp(0.6),
    paddingBottom: hp(2),
  },
  title: {
    color: '#FFFFFF',
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xxl,
    textAlign: 'center',
  },
  lede: {
    marginBottom: hp(0.6),
    color: 'rgba(255,255,255,0.85)',
    fontSize: typography.sizes.md,
    lineHeight: hp(2.4),
    textAlign: 'center',
  },
  told: { gap: hp(0.6), minHeight: hp(2.4), marginTop: hp(1.4) },
  status: { color: '#FFFFFF', fontSize: typography.sizes.md, fontWeight: '600', textAlign: 'center' },
  error: { color: '#FFC9C2', fontSize: typography.sizes.md, textAlign: 'center' },
  sheet: {
    flexGrow: 1,
    gap: hp(2),
    paddingHorizontal: wp(5),
    paddingTop: hp(2.2),
    paddingBottom: hp(3),
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: CK.bg,
  },
  note: { color: CK.text, fontSize: typography.sizes.md, lineHeight: hp(2.4), textAlign: 'center' },
  disclaimer: { color: CK.textSubtle, fontSize: typography.sizes.sm, lineHeight: hp(2.1) },
});
