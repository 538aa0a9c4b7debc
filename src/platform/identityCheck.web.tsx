/*
 * Stands in for the provider's screens in a browser and answers in the same form as the phone's
 * check. `launchIdentityCheck` mounts `Walk` in a React root of its own. `Walk` keeps nothing but
 * its place in `STEPS` and reports a single boolean, which `end` turns into a status, the
 * callbacks and the resolved promise. The buttons only move on: no camera is opened.
 */
import { useState } from 'react';
import { createRoot } from 'react-dom/client';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import { Ionicons, type IconName } from './Ionicons';
import type { IdentityCheckOptions, IdentityCheckResult } from './identityCheck';

interface Step {
  icon: IconName;
  title: string;
  text: string;
  /**
   * Labels the button that leaves the step.
   */
  action: string;
}

/**
 * Shown in this order; the button of the last entry ends the walk as a success.
 */
const STEPS: Step[] = [
  {
    icon: 'id-card-outline',
    title: 'Your identity document',
    text: 'A passport, an identity card or a driving licence that is still valid.',
    action: 'Photograph document',
  },
  {
    icon: 'happy-outline',
    title: 'Your face',
    text: 'Look into the camera, in good light and without glasses.',
    action: 'Take selfie',
  },
  {
    icon: 'cloud-upload-outline',
    title: 'Ready to hand in',
    text: 'Both pictures are sharp. The review takes a few minutes.',
    action: 'Hand in',
  },
];

const Walk = ({ onEnd }: { onEnd: (success: boolean) => void }) => {
  const [place, setPlace] = useState(0);
  // Stays a valid index, because the button moves on only while `place + 1 < STEPS.length`: at
  // place 2 of three steps, 3 < 3 fails and `onEnd(true)` is called instead.
  const step = STEPS[place]!;
  return (
    <Modal visible onRequestClose={() => onEnd(false)}>
      <View role="dialog" aria-label="Identity check" style={styles.page}>
        <View style={styles.head}>
          <Text style={styles.progress}>{`Step ${place + 1} of ${STEPS.length}`}</Text>
          <Pressable
            role="button"
            aria-label="Close identity check"
            style={styles.close}
            onPress={() => onEnd(false)}
          >
            <Ionicons name="close" size={26} color="#1E293B" />
          </Pressable>
        </View>
        <View style={styles.middle}>
          <View style={styles.frame}>
            <Ionicons name={step.icon} size={72} color="#4c3f84" />
          </View>
          <Text role="heading" style={styles.title}>
            {step.title}
          </Text>
          <Text style={styles.text}>{step.text}</Text>
        </View>
        <Pressable
          role="button"
          style={styles.button}
          onPress={() => (place + 1 < STEPS.length ? setPlace(place + 1) : onEnd(true))}
        >
          <Text style={styles.label}>{step.action}</Text>
        </Pressable>
      </View>
    </Modal>
  );
};

/** The provider has no check for browsers: a short one of our own takes its place. */
export const launchIdentityCheck = ({
  onStatusChanged,
  onDismissed,
}: IdentityCheckOptions): Promise<IdentityCheckResult> =>
  new Promise((resolve) => {
    // Left out of the document, since `Modal` draws through a portal. A separate root also means
    // that contexts of the app's own tree do not reach `Walk`.
    const root = createRoot(document.createElement('div'));
    const end = (success: boolean) => {
      // The phone's version counts "Initial" as unfinished and "Pending" as handed in, so callers
      // can treat both platforms alike.
      const status = success ? 'Pending' : 'Initial';
      // The dialog goes before anybody is told, and the promise resolves last, after both
      // callbacks have run.
      root.unmount();
      onStatusChanged(status, 'Ready');
      onDismissed?.();
      resolve({ success, status });
    };
    // Told before the first step is drawn, so that "Ready" is the previous status whichever way
    // the walk ends.
    onStatusChanged('Ready', 'Initial');
    root.render(<Walk onEnd={end} />);
  });

/**
 * The cross is 26 wide in a button of 44, so a right margin of -9, half the difference, lines it
 * up with the page's padding.
 */
const styles = StyleSheet.create({
  page: { flex: 1, padding: 24, backgroundColor: '#FFFFFF' },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  progress: { fontSize: 15, fontWeight: '600', color: '#64748B' },
  close: { width: 44, height: 44, marginRight: -9, alignItems: 'center', justifyContent: 'center' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  frame: {
    width: 220,
    height: 160,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: '#A5B4FC',
    borderRadius: 20,
    backgroundColor: '#F0F4FF',
  },
  title: { marginTop: 28, fontSize: 22, fontFamily: 'MontserratBold', color: '#1E293B', textAlign: 'center' },
  text: {
    maxWidth: 300,
    marginTop: 10,
    fontSize: 15,
    lineHeight: 22,
    color: '#475569',
    textAlign: 'center',
  },
  button: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: '#4c3f84',
  },
  label: { fontSize: 16, fontWeight: '700', color: '#FFFFFF' },
});
