/*
 * Frames a page below the top inset: an optional heading, then the notice about its readings, then
 * whatever children it is given. The heading does not depend on the readings, so it stays in place
 * while the notice or the content changes.
 */
import type { PropsWithChildren } from 'react';
import { StatusBar, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { RefreshNotice, type Reading } from '@/ui/RefreshNotice';
import { useTexts } from './texts';

interface TabPageProps {
  /**
   * Missing or empty, it leaves out the whole head, and the notice is told that it is the topmost
   * thing on the page.
   */
  title?: string;
  /** The reads whose answers the page shows. */
  readings?: Reading[];
}

/** A tab of agent mode: its title, shown in every state, over its content. */
export const TabPage = ({ title, readings = [], children }: PropsWithChildren<TabPageProps>) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      <StatusBar barStyle="dark-content" />
      {title ? (
        <View style={styles.head}>
          <Text role="heading" style={texts.heading}>
            {title}
          </Text>
        </View>
      ) : null}
      <RefreshNotice readings={readings} isTopmost={!title} />
      {children}
    </SafeAreaView>
  );
};

const createStyles = themed(({ colors }) => ({
  page: { flex: 1, backgroundColor: colors.hoverBg },
  head: { justifyContent: 'center', minHeight: 56, paddingHorizontal: wp(5), paddingVertical: hp(0.8) },
}));
