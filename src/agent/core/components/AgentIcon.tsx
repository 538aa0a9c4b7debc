/*
 * Draws a round badge with the glyph that belongs to a kind of agent. Everything scales from
 * `size`: at 50 the circle has a radius of 25 and the glyph measures 24.
 */
import { StyleSheet, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';

/**
 * The keys are also the allowed values of `type`, so a new kind needs only an entry here.
 */
const GLYPHS = { premium: 'diamond-outline', raffle: 'gift-outline', custom: 'sparkles' } as const;

export const AgentIcon = ({ type, size = hp(5) }: { type: keyof typeof GLYPHS; size?: number }) => (
  <View style={[styles.circle, { width: size, height: size, borderRadius: size / 2 }]}>
    <Ionicons name={GLYPHS[type]} size={size * 0.48} color={theme.colors.primary} />
  </View>
);

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', backgroundColor: theme.colors.primaryLight },
});
