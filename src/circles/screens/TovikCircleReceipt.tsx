/*
 * Tells the outcome of a send or a payout and offers to share it. The route gives the circle's id
 * and the kind, and a kind other than "payout" is treated as a send. One function makes the title,
 * the line and the share caption together, so what is shared matches what is shown.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { CirclePage } from '../components/CirclePage';
import { shared } from '../components/circleStyles';
import { DemoLine } from '../components/DemoLine';
import { GhostButton } from '../components/kit/GhostButton';
import { PrimaryButton } from '../components/kit/PrimaryButton';
import { round, tovik } from '../components/kit/tovik';
import { PassItOn } from '../components/receipt/PassItOn';
import { SeenNote } from '../components/SeenNote';
import type { Circle } from '../data/circleRecords';
import { useCircleStore } from '../data/circleStore';
import { useSnapShare } from '../hooks/useSnapShare';
import { chairOf, circleWith, potOf } from '../rules/circleRules';

const { typography } = theme;

/**
 * Chooses the words for the page and for its share. The person doesn't pay into their own pot, so
 * both the sum and the number of friends leave one seat out: at $5 with five members, $20 comes
 * from 4 friends.
 */
const wordsFor = (circle: Circle, isPayout: boolean, streak: number) => {
  const { name, amount, members, purposeLabel } = circle;
  const pot = potOf(circle);
  if (isPayout)
    return {
      title: `Your $${pot} landed`,
      line: `From ${members.length - 1} friends in ${name} · ${purposeLabel}`,
      caption: `My $${pot} ${purposeLabel} pot just landed`,
    };
  // The chair is known only while the circle runs, hence the words to fall back on. The streak
  // appears in this caption but not in the one for a payout.
  return {
    title: `$${amount} sent to @${chairOf(circle)?.name ?? 'the chair'}`,
    line: 'Fee $0 · circle sends are free',
    caption: `Paid my seat in ${name}. Streak ${streak}`,
  };
};

/** What became of a send, or of the person's own pot. */
export const TovikCircleReceipt = () => {
  const navigation = useAppNavigation();
  const { circleId, kind } = useRouteParams<'TovikCircleReceipt'>();
  const { circles, streak } = useCircleStore();
  // `share` ignores a tap while another share is under way, and `isSharing` shows the load on the
  // button meanwhile.
  const { isSharing, note, share } = useSnapShare();
  const circle = circleWith(circles, circleId);
  // Reached only with an empty store, because the lookup gives the first circle when the id is
  // gone.
  if (!circle) return null;
  const isPayout = kind === 'payout';
  const { title, line, caption } = wordsFor(circle, isPayout, streak);
  // The shared path takes the id of the circle that was found, not the one from the route. After a
  // fallback to another circle, the path and the caption therefore still speak of the same one.
  return (
    <CirclePage
      isCentered
      actions={
        <>
          <PrimaryButton
            variant="share"
            title="Share to Snapchat"
            loading={isSharing}
            onPress={() => void share(caption, `/circles/${circle.id}`)}
          />
          <GhostButton title="Done" onPress={() => navigation.goBack()} />
        </>
      }
    >
      <View style={[styles.disc, isPayout && styles.pot]}>
        <Ionicons name={isPayout ? 'trophy' : 'checkmark'} size={hp(5.6)} color={tovik.ink} />
      </View>
      <Text role="heading" style={[shared.title, styles.title]}>
        {title}
      </Text>
      <Text style={styles.line}>{line}</Text>
      <DemoLine />
      <View style={styles.flame}>
        <Ionicons name="flame" size={hp(2.2)} color={tovik.gold} />
        <Text style={styles.streak}>{`${streak} day streak`}</Text>
      </View>
      {isPayout ? <PassItOn /> : null}
      <SeenNote note={note} />
    </CirclePage>
  );
};

/**
 * `disc` brings the green of a send. `pot` comes after it in the style list, so its gold wins for
 * a payout.
 */
const styles = StyleSheet.create({
  disc: { ...round(hp(11)), backgroundColor: tovik.green },
  pot: { backgroundColor: tovik.gold },
  title: { fontSize: typography.sizes.xxl },
  line: { color: tovik.green, fontSize: typography.sizes.md, fontWeight: '600', textAlign: 'center' },
  flame: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginVertical: hp(0.8),
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 999,
    backgroundColor: tovik.ink2,
  },
  streak: { color: tovik.text, fontSize: typography.sizes.md, fontWeight: '700' },
});
