import type { PropsWithChildren, ReactNode } from 'react';
import { StatusBar, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { hp } from '@/core/theme/size';
import { FlowGuard } from '@/ui/FlowStep';
import { ScrollOverFooter } from '@/ui/ScrollOverFooter';
import { ActionBar } from './kit/ActionBar';
import { tovik } from './kit/tovik';

/** Keeps what the person reads in its place when a note comes in above it; counted from the second child on. */
const KEEP_PLACE = { minIndexForVisible: 1 };

interface CirclePageProps {
  header?: ReactNode;
  /** The buttons at the foot of the page. */
  actions: ReactNode;
  /** Whether the content stands in the middle of the free room. */
  isCentered?: boolean;
  /**
   * Names the present set of buttons. A new set takes no tap in its first moments, like a page that has just
   * opened.
   */
  step?: string;
}

/** The shell of every screen of the circles. */
export const CirclePage = ({
  header,
  actions,
  isCentered = false,
  step = '',
  children,
}: PropsWithChildren<CirclePageProps>) => (
  <SafeAreaView edges={['top']} style={styles.page}>
    <StatusBar barStyle="light-content" />
    <FlowGuard step={step}>
      {header}
      <ScrollOverFooter
        showsVerticalScrollIndicator={false}
        maintainVisibleContentPosition={KEEP_PLACE}
        contentContainerStyle={[styles.content, isCentered && styles.centered]}
        footer={<ActionBar>{actions}</ActionBar>}
        footerStyle={styles.footer}
      >
        {children}
      </ScrollOverFooter>
    </FlowGuard>
  </SafeAreaView>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tovik.ink },
  content: { flexGrow: 1, gap: hp(1.6), paddingHorizontal: 16, paddingTop: 10, paddingBottom: hp(2.4) },
  centered: { alignItems: 'center', justifyContent: 'center' },
  footer: { paddingHorizontal: 0, borderTopColor: tovik.line, backgroundColor: tovik.ink },
});
