/*
 * Draws a button that is only text, in a tone the caller may choose. It has no disabled or busy
 * state, so a caller that must hold back an action has to do so in onPress.
 */
import { StyleSheet, Text } from 'react-native';
import { theme } from '@/core/theme/theme';
import { Pressable } from '@/platform/Pressable';
import { tovik } from './tovik';

const { typography } = theme;

interface GhostButtonProps {
  title: string;
  onPress: () => void;
  tone?: string;
}

export const GhostButton = ({ title, onPress, tone = tovik.mute }: GhostButtonProps) => (
  <Pressable
    role="button"
    style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    onPress={onPress}
  >
    <Text style={[styles.title, { color: tone }]}>{title}</Text>
  </Pressable>
);

/**
 * The minimum height keeps the area to press at tapMin, however small the text is.
 */
const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', minHeight: tovik.tapMin, paddingHorizontal: 16 },
  pressed: { opacity: 0.6 },
  title: { fontSize: typography.sizes.md, fontWeight: '600', textAlign: 'center' },
});
