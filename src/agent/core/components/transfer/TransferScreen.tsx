import type { PropsWithChildren, ReactNode } from 'react';
import { ActivityIndicator, ScrollView, StatusBar, StyleSheet, Text, View } from 'react-native';
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface TransferScreenProps {
  title: string;
  busy?: boolean;
  onBack: () => void;
  footer?: ReactNode;
}

/** The shell of every screen that moves money: the way back, the step, and its button below. */
export const TransferScreen = ({
  title,
  busy,
  onBack,
  footer,
  children,
}: PropsWithChildren<TransferScreenProps>) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const insets = useSafeAreaInsets();
  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <View style={styles.header}>
        <TouchableOpacity role="button" aria-label="Back" hitSlop={12} onPress={onBack}>
          <Ionicons name="chevron-back" size={hp(3)} color={colors.text} />
        </TouchableOpacity>
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {busy ? <ActivityIndicator size="small" color={colors.primary} aria-label="Working" /> : null}
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.body}>
        {children}
      </ScrollView>
      {footer ? (
        <View style={[styles.footer, { paddingBottom: Math.max(insets.bottom, hp(1)) }]}>{footer}</View>
      ) : null}
    </SafeAreaView>
  );
};

const createStyles = themed(({ colors }) => ({
  page: { flex: 1, backgroundColor: colors.hoverBg },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: wp(4),
  },
  title: { flex: 1, marginLeft: wp(2), color: colors.text, fontSize: hp(2.2), fontWeight: '700' },
  body: { flexGrow: 1, paddingHorizontal: wp(5), paddingTop: hp(1), paddingBottom: hp(3) },
  footer: {
    paddingHorizontal: wp(5),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
    backgroundColor: colors.surface,
  },
}));
