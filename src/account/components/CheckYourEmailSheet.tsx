/*
 * Tells the user that a mail was sent and offers to open a mail app. The caller supplies the
 * wording, so the same sheet can serve different mails. The main button runs `openEmailApp`, which
 * looks for a known app, then falls back on the system's inbox and at last on a `mailto:` address.
 * Its failures are swallowed on the way, so the user sees no error when nothing opens.
 */
import type { Ref } from 'react';
import { Text, View } from 'react-native';
import { hp, panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { canOpenUrl, openUrl } from '@/platform/links';
import { openMailInbox } from '@/platform/mailInbox';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { QSTextButton } from '@/ui/QSTextButton';
import { SheetScrollView } from '@/ui/Sheet';

/**
 * The order is the order of preference: with both the first and the second installed, the first is
 * opened.
 */
const MAIL_APPS = ['googlegmail://', 'ms-outlook://', 'ymail://', 'readdle-spark://', 'message://'];

/** Opens the first of these mail apps that the phone has, else the inbox of another, if any. */
const openEmailApp = async () => {
  for (const address of MAIL_APPS) {
    // A check that rejects counts as "not installed", so that one bad answer does not end the
    // search.
    if (!(await canOpenUrl(address).catch(() => false))) continue;
    // The search ends with the app that was found, even if opening it fails.
    await openUrl(address).catch(() => undefined);
    return;
  }
  // The catches work in turn: the first replaces a failed inbox with `mailto:`, the second drops
  // the failure of that too.
  await openMailInbox()
    .catch(() => openUrl('mailto:'))
    .catch(() => undefined);
};

interface CheckYourEmailSheetProps {
  /** The sentence around the address: what was sent, to whom, and what to do with it. */
  sent: string;
  /**
   * Stands in bold on a line of its own, between `sent` and `advice`.
   */
  email: string;
  advice: string;
  backText: string;
  onBack: () => void;
  /**
   * Called when the attempt is over, whether or not an app came up, so it must not be taken as
   * proof that the user saw the mail.
   */
  onEmailAppOpened: () => void;
  onClose?: () => void;
  ref: Ref<FixedSheetHandle>;
}

export const CheckYourEmailSheet = ({
  sent,
  email,
  advice,
  backText,
  onBack,
  onEmailAppOpened,
  onClose,
  ref,
}: CheckYourEmailSheetProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // The smaller height wins: where `panelHeight(68)` gives 480 the sheet is 480 high, where it
  // gives 700 it stays at 550. Content that does not fit scrolls.
  return (
    <FixedBottomSheet
      ref={ref}
      height={Math.min(550, panelHeight(68))}
      closeOnDragDown
      closeOnPressMask
      isContentDraggable
      customStyles={{
        container: { borderTopLeftRadius: 20, borderTopRightRadius: 20 },
        draggableIcon: { width: 60, backgroundColor: colors.lightGray },
      }}
      onClose={onClose}
    >
      <SheetScrollView contentContainerStyle={styles.content}>
        <View style={styles.badge}>
          <Ionicons name="mail" size={60} color={colors.primary} />
        </View>
        <Text role="heading" style={styles.title}>
          Check Your Email
        </Text>
        <Text style={styles.text}>
          {sent}
          {'\n'}
          <Text style={styles.email}>{email}</Text>
          {'\n'}
          {advice}
        </Text>
        <PrimaryButton
          title="Open Email App"
          buttonStyle={styles.button}
          onPress={() => void openEmailApp().then(onEmailAppOpened)}
        />
        <QSTextButton title={backText} onPress={onBack} />
      </SheetScrollView>
    </FixedBottomSheet>
  );
};

/**
 * `flexGrow` lets the content fill the sheet, so that short content is centred and longer content
 * can still scroll.
 */
const createStyles = themed(({ colors, typography }) => ({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: wp(6),
    paddingBottom: hp(2),
  },
  badge: {
    width: 100,
    height: 100,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 50,
    backgroundColor: colors.primaryLight,
  },
  title: {
    marginVertical: hp(2),
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  text: {
    // As wide as the sheet, so that a long address breaks instead of leaving the sheet.
    alignSelf: 'stretch',
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
    textAlign: 'center',
  },
  email: { color: colors.text, fontWeight: '700' },
  button: { alignSelf: 'stretch', marginBottom: 0 },
}));
