/*
 * Picks a banner by the status of a transfer and draws its icon, title, message and optional hint,
 * or draws nothing for a status without a banner. The texts lie in a table by status, apart from
 * one banner that takes over when it is uncertain whether the confirmation email went out. That
 * choice is made first, and the table is asked only if it does not apply.
 */
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { useActivityDetailsStyle } from './detailStyles';

interface Banner {
  icon: IconName;
  title: string;
  message: string;
  /**
   * Drawn in italics below the message; without it no empty line is left.
   */
  hint?: string;
}

/**
 * The key type includes undefined so that an optional status can be looked up without a check. A
 * status that is not listed finds nothing, and a Map, unlike a plain object, does not find
 * inherited names such as "constructor" either.
 */
const BANNERS = new Map<string | undefined, Banner>([
  [
    'pending',
    {
      icon: 'time-outline',
      title: 'Transaction Pending',
      message:
        'Please wait while we receive your transaction. Transactions that are received & confirmed are processed within a few mins. Please note that this timeframe for external transactions depends on blockchain congestion.',
    },
  ],
  [
    'needs_confirmation',
    {
      icon: 'mail-outline',
      title: 'Confirmation Required',
      message:
        'Your request was successfully submitted and needs your confirmation. Please click on the confirmation link sent to your email before it expires!',
      hint: 'You can use the "Resend Email Confirmation" button below to resend the email.',
    },
  ],
  [
    'unconfirmed',
    {
      icon: 'close-circle-outline',
      title: 'Transaction Expired',
      message:
        'This Transaction has expired and is no longer valid. Please try again and ensure you confirm your transaction via email before it expires.',
    },
  ],
]);

/**
 * Stands outside the table because no status alone leads to it. It points to the resend button in
 * its message and so needs no hint.
 */
const MAIL_UNCERTAIN: Banner = {
  icon: 'mail-outline',
  title: 'Confirmation Required',
  message:
    'Your confirmation email may not have been sent. If it does not arrive, use the "Resend Email Confirmation" button below. No money moves before you click on the link in it.',
};

interface ConfirmationBannerProps {
  status?: string;
  isMailUncertain?: boolean;
}

/** Tells what a transfer waits for, or why it failed. */
export const ConfirmationBanner = ({ status, isMailUncertain }: ConfirmationBannerProps) => {
  const styles = useActivityDetailsStyle();
  const { colors } = useTheme();
  // The doubt about the email counts only while a confirmation can still be awaited: with no
  // status yet, or with "needs_confirmation". With "pending" the flag is ignored and the pending
  // banner is shown.
  const isUncertain = isMailUncertain && (!status || status === 'needs_confirmation');
  const banner = isUncertain ? MAIL_UNCERTAIN : BANNERS.get(status);
  // Reached, for example, with no status and no doubt about the email: the lookup of undefined
  // gives nothing, so the page shows no banner.
  if (!banner) return null;
  return (
    <View style={styles.banner}>
      <Ionicons name={banner.icon} size={24} color={colors.warning} />
      <View style={styles.bannerTexts}>
        <Text style={styles.bannerTitle}>{banner.title}</Text>
        <Text style={styles.bannerText}>{banner.message}</Text>
        {banner.hint ? <Text style={[styles.bannerText, styles.bannerHint]}>{banner.hint}</Text> : null}
      </View>
    </View>
  );
};
