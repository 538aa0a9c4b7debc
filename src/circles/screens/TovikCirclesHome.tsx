/*
 * Lists the circles and puts the first one of the store in front: it fills the card at the top and
 * decides which main button is offered. The card and the rows open a circle by passing its id to
 * the circle's own screen. What a share tells appears in a note under the card. Without circles,
 * the page shows a short pitch, a button to create one and the guide held open.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { InviteButton, SendButton } from '../components/ChairButtons';
import { ChairCard } from '../components/ChairCard';
import { CircleHeader } from '../components/CircleHeader';
import { CirclePage } from '../components/CirclePage';
import { shared } from '../components/circleStyles';
import { DemoLine } from '../components/DemoLine';
import { CircleRow } from '../components/home/CircleRow';
import { Guide } from '../components/home/Guide';
import { WaitingCard } from '../components/home/WaitingCard';
import { ChairIcon } from '../components/kit/ChairIcon';
import { PrimaryButton } from '../components/kit/PrimaryButton';
import { round, tovik } from '../components/kit/tovik';
import { TovikFlame } from '../components/kit/TovikFlame';
import { SeenNote } from '../components/SeenNote';
import type { Circle } from '../data/circleRecords';
import { useCircleStore } from '../data/circleStore';
import { useSnapShare } from '../hooks/useSnapShare';
import { chairCaption, chairOf, youAreChair, youSent } from '../rules/circleRules';

const shareCaption = (circle: Circle) => {
  const chair = chairOf(circle);
  if (chair) return chairCaption(circle, chair);
  return circle.status === 'sealed'
    ? `${circle.name} is sealed. First chair opens at 7pm.`
    : `${circle.name} finished a round`;
};

const NoCircles = () => (
  <View style={styles.empty}>
    <View style={styles.disc}>
      <ChairIcon size={hp(5.4)} color={tovik.gold} />
    </View>
    <Text style={shared.title}>Save with friends. One of you takes the pot every night.</Text>
  </View>
);

/** The person's savings circles; the newest one leads. */
export const TovikCirclesHome = () => {
  const navigation = useAppNavigation();
  const { circles, streak } = useCircleStore();
  const { isSharing, note, share } = useSnapShare();
  // Undefined when the list is empty, which is why the code below checks it before use.
  const [newest] = circles;
  // Undefined also while the newest circle isn't running. It then gets the waiting card instead of
  // the chair card.
  const chair = newest && chairOf(newest);

  const create = () => navigation.navigate('TovikCircleNew');
  const open = ({ id }: Circle) => navigation.navigate('TovikCircleDemo', { circleId: id });

  // Offers one button, the first that fits: create without a circle, invite while the newest is
  // forming, send while the person still owes the chair, and share for the rest. The chair, a
  // person who has sent, and the members of a sealed or complete circle all end up with share.
  const action = () => {
    if (!newest) return <PrimaryButton title="Create a circle" onPress={create} />;
    if (newest.status === 'forming')
      return <InviteButton circle={newest} isSharing={isSharing} share={share} />;
    // The check of `chair` keeps sending to running circles and also gives the button a chair that
    // is certain to be there.
    if (chair && !youAreChair(newest) && !youSent(newest))
      return <SendButton circle={newest} chair={chair} />;
    return (
      <PrimaryButton
        variant="share"
        title="Share"
        loading={isSharing}
        onPress={() => void share(shareCaption(newest), `/circles/${newest.id}`)}
      />
    );
  };

  // The chair card's key joins the id, the day and the chair's name, so a change in one of them
  // mounts a fresh card and no state of the last turn stays behind. The add button in the header
  // waits for a first circle, because until then the main button already creates one.
  return (
    <CirclePage
      header={
        <CircleHeader title="Musical Chairs">
          <TovikFlame count={streak} />
          {newest ? (
            <Pressable role="button" aria-label="Create a circle" style={styles.add} onPress={create}>
              <Ionicons name="add" size={hp(2.8)} color={tovik.text} />
            </Pressable>
          ) : null}
        </CircleHeader>
      }
      actions={
        <>
          <DemoLine />
          {action()}
        </>
      }
    >
      {newest ? (
        <>
          {chair ? (
            <ChairCard
              key={`${newest.id} ${newest.day} ${chair.name}`}
              circle={newest}
              chair={chair}
              streak={streak}
              onPress={() => open(newest)}
            />
          ) : (
            <WaitingCard circle={newest} onPress={() => open(newest)} />
          )}
          <SeenNote note={note} />
          <Text role="heading" aria-level={2} style={shared.section}>
            Your circles
          </Text>
          {circles.map((circle) => (
            <CircleRow key={circle.id} circle={circle} onPress={() => open(circle)} />
          ))}
        </>
      ) : (
        <NoCircles />
      )}
      <Guide isAlwaysOpen={!newest} />
    </CirclePage>
  );
};

const styles = StyleSheet.create({
  add: { ...round(tovik.tapMin), backgroundColor: tovik.panel },
  empty: { alignItems: 'center', gap: hp(2), paddingHorizontal: 16, paddingVertical: hp(3) },
  disc: { ...round(hp(11)), backgroundColor: tovik.panel },
});
