/*
 * Lays a fixed header over a scroll view that keeps the focused field clear of the keyboard. The
 * bell leads to the notification list through the lock of the shell header, and pulling down
 * refreshes only where the page passes a handler. The bottom edge is left out of the safe area, so
 * the content runs on to the end of the screen.
 */
import type { PropsWithChildren } from 'react';
import { RefreshControl, StatusBar, Text, View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useAppNavigation } from '@/core/navigation/hooks';
import { wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { NotificationBell } from './HeaderButton';
import { pageBody } from './pageFrame';
import { useShellHeader } from './useShellHeader';

interface TabContainerProps {
  /**
   * Without it the text stays empty and loses its heading role, so a screen reader meets no
   * nameless heading.
   */
  title?: string;
  noNotification?: boolean;
  onRefresh?: () => void;
  /**
   * Has no effect without `onRefresh`, since there is then no refresh control to show it.
   */
  refreshing?: boolean;
}

/** The frame of the pages of the legacy tabs: title and bell over content that scrolls. */
export const TabContainer = ({
  title,
  noNotification = false,
  onRefresh,
  refreshing = false,
  children,
}: PropsWithChildren<TabContainerProps>) => {
  const navigation = useAppNavigation();
  const { isLocked, lock } = useShellHeader(navigation);
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <SafeAreaView edges={['top', 'left', 'right']} style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <View style={styles.header}>
        <Text role={title ? 'heading' : undefined} numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <View style={styles.slot} />
        <View style={styles.slot}>
          {noNotification ? null : (
            <NotificationBell
              isLocked={isLocked}
              onPress={() => {
                // Navigates only if `lock` grants it; otherwise the press does nothing.
                if (lock()) navigation.navigate('NotificationList');
              }}
            />
          )}
        </View>
      </View>
      <KeyboardAwareScrollView
        showsVerticalScrollIndicator={false}
        bottomOffset={24}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
        refreshControl={
          onRefresh ? (
            <RefreshControl
              refreshing={refreshing}
              onRefresh={onRefresh}
              colors={[colors.primary]}
              tintColor={colors.primary}
            />
          ) : undefined
        }
      >
        {children}
      </KeyboardAwareScrollView>
    </SafeAreaView>
  );
};

/**
 * The title lies outside the row's flow, inset on both sides by the header's padding plus one slot
 * of 48, so it stays centred with or without a bell. Whoever changes the slot's width has to
 * change both insets. The empty first slot keeps the second at the right edge.
 */
const createStyles = themed(({ colors }) => ({
  page: { flex: 1, backgroundColor: colors.background },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 60,
    paddingHorizontal: wp(5),
  },
  title: {
    position: 'absolute',
    left: wp(5) + 48,
    right: wp(5) + 48,
    fontFamily: 'MontserratBold',
    fontSize: 16,
    textAlign: 'center',
  },
  slot: { width: 48, height: 48, alignItems: 'flex-end', justifyContent: 'center' },
  content: pageBody,
}));
