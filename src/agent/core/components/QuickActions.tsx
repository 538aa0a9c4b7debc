import { useState } from 'react';
import { Animated, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { useTabNavigation } from '../tabs';

/** Four labels share a line, whatever the system's font size. */
const LARGEST_LABEL = 1.4;

interface QuickActionProps {
  label: string;
  glyph: 'add' | 'paper-plane' | 'swap-horizontal' | 'arrow-up';
  told: string;
  onPress: () => void;
}

const QuickAction = ({ label, glyph, told, onPress }: QuickActionProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const [scale] = useState(() => new Animated.Value(1));
  const press = (toValue: number) =>
    Animated.timing(scale, { toValue, duration: 90, useNativeDriver: true }).start();
  return (
    <Pressable
      role="button"
      aria-label={told}
      style={styles.action}
      onPress={onPress}
      onPressIn={() => press(0.96)}
      onPressOut={() => press(1)}
    >
      <Animated.View style={[styles.circle, { transform: [{ scale }] }]}>
        <Ionicons name={glyph} size={hp(2.8)} color={colors.primary} />
      </Animated.View>
      <Text numberOfLines={1} maxFontSizeMultiplier={LARGEST_LABEL} style={styles.label}>
        {label}
      </Text>
    </Pressable>
  );
};

/** What one does most with money. */
export const QuickActions = () => {
  const navigation = useTabNavigation();
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <QuickAction
        label="Fund"
        glyph="add"
        told="Fund agent wallet"
        onPress={() => navigation.navigate('AgentFundTab')}
      />
      <QuickAction
        label="Send"
        glyph="paper-plane"
        told="Send to user"
        onPress={() => navigation.navigate('AgentSend')}
      />
      <QuickAction
        label="Swap"
        glyph="swap-horizontal"
        told="Swap currencies"
        onPress={() => navigation.navigate('AgentSwap')}
      />
      <QuickAction
        label="Withdraw"
        glyph="arrow-up"
        told="Withdraw to a bank or wallet"
        onPress={() => navigation.navigate('AgentWithdraw')}
      />
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  row: { flexDirection: 'row', justifyContent: 'space-between', marginTop: hp(2.5) },
  action: { flex: 1, alignItems: 'center' },
  circle: {
    width: hp(6.8),
    height: hp(6.8),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: hp(3.4),
    backgroundColor: colors.primaryLight,
  },
  label: { marginTop: hp(0.8), color: colors.text, fontSize: hp(1.5), fontWeight: '600' },
}));
