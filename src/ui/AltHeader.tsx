/*
 * Lays out a page in a safe area with dark status bar signs, an optional title bar and a scrolling
 * body. The title bar stands outside the scroll view, so it stays in place while the content
 * moves. A missing or empty title leaves out the whole bar, and with it the back button.
 */
import type { PropsWithChildren } from 'react';
import { Image, ScrollView, StatusBar, StyleSheet, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useAppNavigation } from '@/core/navigation/hooks';
import { Colors } from '@/core/theme/Colors';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/**
 * A component of its own, so the navigation hook runs just on pages that have a title.
 */
const Header = ({ title }: { title: string }) => {
  const navigation = useAppNavigation();
  return (
    <View style={styles.header}>
      <TouchableOpacity
        role="button"
        aria-label="Go back"
        style={styles.back}
        onPress={() => navigation.goBack()}
      >
        <Image source={require('../../assets/images/icons/back.png')} style={styles.arrow} aria-hidden />
      </TouchableOpacity>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
    </View>
  );
};

/** A plain page shell: a back arrow beside the title, and content that scrolls. */
export const AltHeader = ({ title, children }: PropsWithChildren<{ title?: string }>) => (
  <SafeAreaView style={styles.page}>
    <StatusBar barStyle="dark-content" />
    {title ? <Header title={title} /> : null}
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
      {children}
    </ScrollView>
  </SafeAreaView>
);

/**
 * Read when the components render, which is why it may stand below them. The colours come straight
 * from `Colors`, not from the theme context.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    borderBottomWidth: 1,
    borderBottomColor: Colors.lightGray,
  },
  back: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 20, height: 20, resizeMode: 'contain' },
  title: { flex: 1, fontFamily: 'MontserratMedium', fontSize: 16 },
  content: { flexGrow: 1 },
});
