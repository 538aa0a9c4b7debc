import type { PropsWithChildren, ReactNode } from 'react';
import { StatusBar, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Form } from '@/ui/Form';
import { FormScrollView } from '@/ui/FormScrollView';
import { PAGE_MARGIN } from '@/ui/pageFrame';

interface FormPageProps {
  title: string;
  subtitle: string;
  /** What the main button does; the last field's key does the same. */
  onSubmit?: () => void;
  /** Sheets and notices beside the form. */
  overlays?: ReactNode;
}

/**
 * The page of every account form: it scrolls, keeps the focused field above the keyboard, and closes the
 * keyboard on a tap.
 */
export const FormPage = ({
  title,
  subtitle,
  onSubmit,
  overlays,
  children,
}: PropsWithChildren<FormPageProps>) => {
  const styles = useStyles(createStyles);
  return (
    <SafeAreaView style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <FormScrollView bottomOffset={20} contentContainerStyle={styles.content}>
        <View style={styles.form}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <Text style={styles.subtitle}>{subtitle}</Text>
          <Form onSubmit={onSubmit}>{children}</Form>
        </View>
      </FormScrollView>
      {overlays}
    </SafeAreaView>
  );
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  page: { flex: 1, backgroundColor: colors.background },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    paddingTop: hp(4),
    paddingHorizontal: PAGE_MARGIN,
    paddingBottom: hp(3),
  },
  form: { flex: 1, width: '100%', maxWidth: 380 },
  title: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xxl },
  subtitle: {
    marginTop: spacing.xs,
    marginBottom: spacing.xxxl,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
}));
