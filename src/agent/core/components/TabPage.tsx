import type { PropsWithChildren } from 'react';
import { StatusBar, Text } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { RefreshNotice, type Reading } from '@/ui/RefreshNotice';

interface TabPageProps {
  title?: string;
  /** The reads whose answers the page shows. */
  readings?: Reading[];
}

/** A tab of agent mode: its title, shown in every state, over its content. */
export const TabPage = ({ title, readings = [], children }: PropsWithChildren<TabPageProps>) => {
  const styles = useStyles(createStyles);
  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      <StatusBar barStyle="dark-content" />
      {title ? (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      ) : null}
      <RefreshNotice readings={readings} isTopmost={!title} />
      {children}
    </SafeAreaView>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  page: { flex: 1, backgroundColor: colors.hoverBg },
  title: {
    paddingHorizontal: wp(5),
    paddingVertical: hp(1.6),
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xxl,
  },
}));
