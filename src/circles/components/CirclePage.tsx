import type { PropsWithChildren, ReactNode } from 'react';
import { StatusBar, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { ScrollOverFooter } from '@/ui/ScrollOverFooter';
import { hp } from '@/core/theme/size';
import { ActionBar } from './kit/ActionBar';
import { tovik } from './kit/tovik';

interface CirclePageProps {
  header?: ReactNode;
  /** The buttons at its foot. */
  actions: ReactNode;
  /** What it shows stands in the middle of the free room. */
  isCentered?: boolean;
}

/** The shell of every screen of the circles. */
export const CirclePage = ({
  header,
  actions,
  isCentered = false,
  children,
}: PropsWithChildren<CirclePageProps>) => (
  <SafeAreaView edges={['top']} style={styles.page}>
    <StatusBar barStyle="light-content" />
    {header}
    <ScrollOverFooter
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, isCentered && styles.centered]}
      footer={<ActionBar>{actions}</ActionBar>}
      footerStyle={styles.footer}
    >
      {children}
    </ScrollOverFooter>
  </SafeAreaView>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tovik.ink },
  content: { flexGrow: 1, gap: hp(1.6), paddingHorizontal: 16, paddingBottom: hp(2.4) },
  centered: { alignItems: 'center', justifyContent: 'center' },
  footer: { paddingHorizontal: 0, borderTopColor: tovik.line, backgroundColor: tovik.ink },
});
