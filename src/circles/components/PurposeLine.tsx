import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import type { Circle } from '../data/circleRecords';
import { cadenceLabel } from '../rules/circleRules';

/** The purpose shares its line with the circle's state or the streak, and grows no further than this. */
const LARGEST = 1.4;

interface PurposeLineProps {
  circle: Circle;
  hasMembers?: boolean;
  style: TextStyle;
}

/** What a circle is for, and what it asks: on a narrow line the purpose gives way, never the amount. */
export const PurposeLine = ({ circle, hasMembers = false, style }: PurposeLineProps) => {
  const { purposeLabel, amount, members } = circle;
  return (
    <View style={styles.line}>
      <Text numberOfLines={1} maxFontSizeMultiplier={LARGEST} style={[style, styles.purpose]}>
        {purposeLabel}
      </Text>
      <Text numberOfLines={1} maxFontSizeMultiplier={LARGEST} style={[style, styles.terms]}>
        {`· $${amount} ${cadenceLabel(circle)}${hasMembers ? ` · ${members.length} members` : ''}`}
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexShrink: 1, gap: 4 },
  purpose: { flexShrink: 1000 },
  terms: { flexShrink: 1 },
});
