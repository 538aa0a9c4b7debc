import type { PropsWithChildren, ReactNode } from 'react';
import { RefreshControl, ScrollView, StatusBar, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { usePullToRefresh } from '@/agent/core/hooks/usePullToRefresh';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/**
 * The largest font scales of the title: up to the first, two lines hold the longest one on the smallest phone;
 * the second is for a title with buttons beside it.
 */
const LARGEST_TITLE = 1.6;
export const LARGEST_BESIDE = 1.1;

interface ListPageProps {
  title: string;
  subtitle?: string;
  /** Stand at the right of the title. */
  actions?: ReactNode;
  refetch: () => Promise<unknown>;
}

/**
 * A page with a list that can be pulled down. The header stays while the list is loading, empty or has failed.
 */
export const ListPage = ({
  title,
  subtitle,
  actions,
  refetch,
  children,
}: PropsWithChildren<ListPageProps>) => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const pull = usePullToRefresh(refetch);
  const largest = actions ? LARGEST_BESIDE : LARGEST_TITLE;
  return (
    <SafeAreaView style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <View style={styles.header}>
        <TouchableOpacity role="button" aria-label="Back" hitSlop={12} onPress={() => navigation.goBack()}>
          <Ionicons name="chevron-back" size={hp(3)} color={colors.text} />
        </TouchableOpacity>
        <View style={styles.titles}>
          <Text role="heading" numberOfLines={1} maxFontSizeMultiplier={largest} style={styles.title}>
            {title}
          </Text>
          {subtitle ? (
            <Text numberOfLines={1} maxFontSizeMultiplier={largest} style={styles.subtitle}>
              {subtitle}
            </Text>
          ) : null}
        </View>
        {actions}
      </View>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
        refreshControl={
          <RefreshControl
            refreshing={pull.refreshing}
            onRefresh={() => void pull.onRefresh()}
            colors={[colors.primary]}
          />
        }
      >
        {children}
      </ScrollView>
    </SafeAreaView>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  page: { flex: 1, backgroundColor: colors.hoverBg },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingHorizontal: wp(4),
    paddingVertical: hp(0.8),
  },
  titles: { flex: 1, marginHorizontal: wp(2) },
  title: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  subtitle: { marginTop: 1, color: colors.textMuted, fontSize: typography.sizes.sm },
  content: { flexGrow: 1, gap: hp(1.6), paddingHorizontal: wp(5), paddingTop: hp(0.8), paddingBottom: hp(4) },
}));
