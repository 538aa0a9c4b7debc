/*
 * Shows how far the buyer has come as three bars with labels. It holds no state: the parent passes
 * the present index and moves it when onStep names a finished step.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { CK, useBrand } from './colors';

const { typography } = theme;

/**
 * The order matters, since index and onStep both count places in this list from 0. The names also
 * serve as keys, so they must differ.
 */
const STEPS = ['Name', 'Pay', 'Review'];

interface CheckoutStepperProps {
  index: number;
  onStep: (index: number) => void;
}

/**
 * The steps of the checkout, with the present one marked. A tap leads back to a finished step, never forward.
 */
export const CheckoutStepper = ({ index, onStep }: CheckoutStepperProps) => {
  const brand = useBrand();
  // With index 1, "Name" gets a check mark and can be tapped, "Pay" reads "2 · Pay" in the brand
  // colour, and "Review" keeps the grey track. Places are shown counted from 1.
  return (
    <View style={styles.row}>
      {STEPS.map((name, place) => {
        const isDone = place < index;
        const isCurrent = place === index;
        // Added to the spoken label, because colour and check mark alone tell a screen reader
        // nothing.
        const state = isDone ? ', done' : isCurrent ? ', current step' : '';
        return (
          <Pressable
            key={name}
            role="button"
            aria-label={name + state}
            aria-disabled={!isDone}
            disabled={!isDone}
            hitSlop={8}
            style={styles.step}
            onPress={() => onStep(place)}
          >
            <View style={[styles.bar, { backgroundColor: place > index ? CK.track : brand }]} />
            <View style={styles.label}>
              {isDone ? <Ionicons name="checkmark" size={14} color={CK.success} /> : null}
              <Text
                numberOfLines={1}
                style={[styles.name, isDone && styles.done, isCurrent && { color: brand, fontWeight: '700' }]}
              >
                {isCurrent ? `${place + 1} · ${name}` : name}
              </Text>
            </View>
          </Pressable>
        );
      })}
    </View>
  );
};

/**
 * Equal flex gives the steps the same width whatever the length of their names.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: wp(2), paddingHorizontal: wp(5), paddingBottom: hp(1.2) },
  step: { flex: 1, gap: hp(0.7), minHeight: 36 },
  bar: { height: 4, borderRadius: 2 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1, color: CK.textSubtle, fontSize: typography.sizes.base },
  done: { color: CK.success, fontWeight: '600' },
});
