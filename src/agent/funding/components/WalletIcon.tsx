/*
 * Draws a round badge with the glyph for a kind of wallet; the agent kind also gets its own
 * colours.
 */
import { StyleSheet, View } from 'react-native';
import type { WalletKind } from '@/agent/core/rules/walletTransfer';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';

/**
 * Taken from the fixed theme at module load, not from the theme context.
 */
const { colors } = theme;
/**
 * Needs an entry for each WalletKind, since the badge looks its glyph up without a fallback.
 */
const GLYPHS = { agent: 'sparkles', store: 'storefront-outline', main: 'wallet-outline' } as const;

export const WalletIcon = ({ kind }: { kind: WalletKind }) => (
  <View style={[styles.badge, kind === 'agent' && styles.agent]}>
    <Ionicons
      name={GLYPHS[kind]}
      size={hp(2.2)}
      color={kind === 'agent' ? colors.primary : colors.textMuted}
    />
  </View>
);

const styles = StyleSheet.create({
  badge: {
    width: hp(4.6),
    height: hp(4.6),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: hp(2.3),
    backgroundColor: colors.surfaceAlt,
  },
  agent: { backgroundColor: colors.primaryLight },
});
