/*
 * Shows a message in a box, or nothing when the text is missing or empty. The polite live region
 * lets a screen reader finish what it is saying before it announces a changed text.
 */
import { StyleSheet, Text } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { tovik } from './tovik';

const { typography } = theme;

export const Note = ({ text }: { text?: string }) =>
  text ? (
    <Text accessibilityLiveRegion="polite" style={styles.note}>
      {text}
    </Text>
  ) : null;

const styles = StyleSheet.create({
  note: {
    overflow: 'hidden',
    padding: 14,
    borderRadius: 14,
    backgroundColor: tovik.panel,
    color: tovik.text,
    fontSize: typography.sizes.md,
    lineHeight: hp(2.4),
  },
});
