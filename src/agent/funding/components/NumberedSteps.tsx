/*
 * Draws a list of steps, each beside a circle with its number. The numbers come from the position
 * in the array, so the caller passes the steps in order and without numbers.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

/** What the person does elsewhere, and what follows, one after the other. */
export const NumberedSteps = ({ steps }: { steps: ReactNode[] }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  // The index is the key as well, which suits steps that keep their places. The font scale is
  // capped at 1.3 because the circle has a fixed size.
  return (
    <View style={styles.steps}>
      {steps.map((step, index) => (
        <View key={index} style={styles.step}>
          <View style={styles.circle}>
            <Text maxFontSizeMultiplier={1.3} style={texts.smallLink}>
              {index + 1}
            </Text>
          </View>
          <Text style={[texts.body, styles.text]}>{step}</Text>
        </View>
      ))}
    </View>
  );
};

/**
 * A radius of 13 is half of 26, which makes the square a circle.
 */
const createStyles = themed(({ colors }) => ({
  steps: { gap: hp(1.2) },
  step: { flexDirection: 'row', gap: wp(3) },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 26,
    height: 26,
    borderRadius: 13,
    backgroundColor: colors.primaryLight,
  },
  text: { flex: 1, paddingTop: 3 },
}));
