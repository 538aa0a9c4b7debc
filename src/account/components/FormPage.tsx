import type { PropsWithChildren, ReactNode } from 'react';
import { Keyboard, Pressable, StatusBar, Text, View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { SafeAreaView } from 'react-native-safe-area-context';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

interface FormPageProps {
  title: string;
  subtitle: string;
  /** Sheets and notices beside the form. */
  overlays?: ReactNode;
}

/** The page of every account form: it scrolls, keeps the focused field above the keyboard, and closes it on a tap. */
export const FormPage = ({ title, subtitle, overlays, children }: PropsWithChildren<FormPageProps>) => {
  const styles = useStyles(createStyles);
  return (
    <SafeAreaView style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <KeyboardAwareScrollView
        keyboardShouldPersistTaps="handled"
        bottomOffset={20}
        contentContainerStyle={styles.content}
      >
        <Pressable accessible={false} tabIndex={-1} style={styles.surface} onPress={() => Keyboard.dismiss()}>
          <View style={styles.form}>
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
            <Text style={styles.subtitle}>{subtitle}</Text>
            {children}
          </View>
        </Pressable>
      </KeyboardAwareScrollView>
      {overlays}
    </SafeAreaView>
  );
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  page: { flex: 1, backgroundColor: colors.background },
  content: { flexGrow: 1 },
  surface: {
    flex: 1,
    alignItems: 'center',
    paddingHorizontal: wp(6),
    paddingTop: hp(4),
    paddingBottom: hp(3),
    cursor: 'auto',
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
