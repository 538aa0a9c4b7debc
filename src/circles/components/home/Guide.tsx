/*
 * Explains the game in a list of steps under a header that folds it open and shut. The steps show
 * when the person has opened them or when the caller asks for it with isAlwaysOpen. In the latter
 * case the header can't be pressed and has no arrow.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { Seen } from '@/ui/Seen';
import { shared } from '../circleStyles';
import { tovik } from '../kit/tovik';

/**
 * Pairs of an icon name and its text. The icon name is also the React key, so each step needs a
 * different one, and as const keeps it a literal that Ionicons can take as a name.
 */
const STEPS = [
  ['people', '3 to 10 friends, one amount, every day or every week.'],
  ['lock-closed', 'Who gets the pot when is shuffled and sealed. Nobody knows.'],
  ['musical-notes', 'At 7pm the music stops and one chair opens. Everyone sends to that person.'],
  ['trophy', 'Everyone gets the pot once. Circle sends are free.'],
] as const;

/** How the game goes; whoever has no circle yet always sees it. */
export const Guide = ({ isAlwaysOpen }: { isAlwaysOpen: boolean }) => {
  // Holds only the person's own press, which isAlwaysOpen blocks. When that prop turns false, the
  // steps fold unless the person had opened them before.
  const [isOpened, setOpened] = useState(false);
  const isOpen = isOpened || isAlwaysOpen;
  return (
    <Seen reason={isOpened ? 'steps' : undefined}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        aria-disabled={isAlwaysOpen}
        disabled={isAlwaysOpen}
        style={styles.header}
        onPress={() => setOpened(!isOpened)}
      >
        <Text style={[shared.section, styles.title]}>How it works</Text>
        {isAlwaysOpen ? null : (
          <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={hp(2.4)} color={tovik.mute} />
        )}
      </Pressable>
      {isOpen ? (
        <View style={[shared.card, styles.steps]}>
          {STEPS.map(([icon, text]) => (
            <View key={icon} style={styles.step}>
              <Ionicons name={icon} size={hp(2.4)} color={tovik.orange} />
              <Text style={[shared.body, styles.text]}>{text}</Text>
            </View>
          ))}
        </View>
      ) : null}
    </Seen>
  );
};

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: tovik.tapMin },
  title: { flex: 1, marginTop: 0 },
  steps: { gap: 16 },
  step: { flexDirection: 'row', gap: 14 },
  text: { flex: 1 },
});
