/*
 * Frames a screen with a header over a body that either scrolls here or is left to the content.
 * Back button and bell share one lock from `useShellHeader`, and each acts only if `lock` returns
 * true, so quick taps on both cannot navigate twice. The header adds the space of the status bar
 * itself; the safe area covers the sides, and the bottom too unless `hasFooter` is set.
 */
import type { PropsWithChildren } from 'react';
import { RefreshControl, StatusBar, StyleSheet, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { devConsole } from '@/core/logging/devConsole';
import { useAppNavigation } from '@/core/navigation/hooks';
import type { FocusSource } from '@/core/navigation/onFocus';
import { wp } from '@/core/theme/size';
import { FormScrollView } from './FormScrollView';
import { HeaderButton, NotificationBell } from './HeaderButton';
import { pageBody } from './pageFrame';
import { useStatusBarSpace } from './statusBarSpace';
import { useShellHeader } from './useShellHeader';

interface ContainerProps {
  title?: string;
  /** Whether there is a back button; by default beside a title only. */
  hasBack?: boolean;
  /** Tells the shell when its screen comes to the front. */
  navigation?: FocusSource;
  /**
   * Runs in place of `stack.goBack`, and only where the stack can go back; at the foot of the
   * stack it is not called.
   */
  customBackNavigation?: () => void;
  noNotification?: boolean;
  /** Whether the content scrolls by itself: it brings its own margins then, those of `pageBody`. */
  disableScroll?: boolean;
  /** Whether the content ends in a `ScrollOverFooter`, which keeps clear of the system's bar itself. */
  hasFooter?: boolean;
  /**
   * Counts only while the frame does the scrolling: with `disableScroll` no refresh control is
   * drawn. Without it a scrolling body cannot be pulled to refresh.
   */
  onRefresh?: () => void;
  refreshing?: boolean;
}

/** The frame of the older screens: title, back button and bell over the content. */
export const Container = ({
  title,
  hasBack = Boolean(title),
  navigation,
  customBackNavigation,
  noNotification = false,
  disableScroll = false,
  hasFooter = false,
  onRefresh,
  refreshing = false,
  children,
}: PropsWithChildren<ContainerProps>) => {
  const stack = useAppNavigation();
  const { isLocked, lock, unlock } = useShellHeader(navigation);
  const paddingTop = useStatusBarSpace();

  // Takes the lock before it asks the stack, so that a second tap stops at the first check. After
  // a real step back the lock is kept, and taps during the move are ignored.
  const goBack = () => {
    if (!lock()) {
      devConsole.log('Navigation already in progress, ignoring tap');
      return;
    }
    if (stack.canGoBack()) {
      if (customBackNavigation) customBackNavigation();
      else stack.goBack();
    } else {
      devConsole.log('Cannot go back from this screen');
      // Nothing has moved, so the lock is given back at once; otherwise the bell would be blocked
      // for a while too.
      unlock();
    }
  };

  // Both slots are drawn even when they are empty, each 44 wide, so the title stays in the middle
  // with or without a back button or a bell.
  return (
    <SafeAreaView edges={hasFooter ? ['left', 'right'] : ['left', 'right', 'bottom']} style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <View style={[styles.header, { paddingTop }]}>
        <View style={styles.row}>
          <View style={styles.slot}>
            {hasBack ? (
              <HeaderButton icon="arrow-left" label="Go back" isLocked={isLocked} onPress={goBack} />
            ) : null}
          </View>
          <Text role={title ? 'heading' : undefined} numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          <View style={styles.slot}>
            {noNotification ? null : (
              <NotificationBell
                isLocked={isLocked}
                onPress={() => {
                  // The lock is not given back here: it ends after a second, or sooner when the
                  // screen comes to the front again.
                  if (lock()) stack.navigate('NotificationList');
                }}
              />
            )}
          </View>
        </View>
      </View>
      {disableScroll ? (
        <View style={styles.content}>{children}</View>
      ) : (
        <FormScrollView
          bottomOffset={24}
          contentContainerStyle={pageBody}
          refreshControl={
            onRefresh ? <RefreshControl refreshing={refreshing} onRefresh={onRefresh} /> : undefined
          }
        >
          {children}
        </FormScrollView>
      )}
    </SafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  header: { paddingBottom: 8, backgroundColor: '#fff' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: wp(14),
    paddingHorizontal: wp(4),
  },
  slot: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1, marginHorizontal: 8, fontFamily: 'MontserratBold', fontSize: 16, textAlign: 'center' },
  content: { flex: 1 },
});
