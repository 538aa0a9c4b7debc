/*
 * Turns a card account into a badge, a message and at most one button. The texts, icon and colour
 * come from the status and from whether there is a completion link, unless onOpenTerms is given,
 * which puts APPROVED before both. The action found there then picks the button's text from
 * ACTION_TEXTS and its handler from steps, so a new action needs an entry in each.
 */
import { Text, View } from 'react-native';
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { openUrl } from '@/platform/links';
import { PrimaryButton } from '@/ui/PrimaryButton';
import type { CardAccount } from '../../data/cardRecords';
import { ACTION_TEXTS, APPROVED, getStatusConfig } from '../../rules/virtualCardStatus';

const HELP_PAGE = `${WEB_SITE_URL}/docs-category/qs-debit-card/`;

interface VirtualCardStatusProps {
  cardAccount: CardAccount;
  onOpenKYC: () => void;
  /** Given when the terms are all that is left. */
  onOpenTerms?: () => void;
  onRetry: () => void;
}

/** Where an application stands, and the one next step that it allows. */
export const VirtualCardStatus = ({
  cardAccount,
  onOpenKYC,
  onOpenTerms,
  onRetry,
}: VirtualCardStatusProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { status, completion_link: link } = cardAccount;
  // With onOpenTerms given, neither status nor link counts for the texts. Otherwise only the
  // presence of the link matters, so null and an empty link are the same here.
  const { icon, iconColor, title, message, action } = onOpenTerms
    ? APPROVED
    : getStatusConfig(status, Boolean(link));
  // Made anew on each render, so the button calls the callbacks of the current props. The keys
  // have to match the actions that the configuration can name.
  const steps = {
    check: onOpenKYC,
    terms: onOpenTerms,
    // A page that cannot be opened is passed over in silence; without the catch the promise would
    // be left with an unhandled rejection.
    help: () => void openUrl(HELP_PAGE).catch(() => undefined),
    retry: onRetry,
  };
  return (
    <View>
      <View style={[styles.badge, { backgroundColor: `${iconColor}15` }]}>
        <Ionicons name={icon} size={32} color={iconColor} />
        <Text role="heading" aria-level={2} style={[styles.title, { color: iconColor }]}>
          {title}
        </Text>
      </View>
      <View style={styles.box}>
        <Text style={styles.message}>{message}</Text>
      </View>
      {action ? (
        <PrimaryButton
          title={ACTION_TEXTS[action]}
          icon="arrow-forward"
          buttonStyle={[styles.button, { backgroundColor: iconColor }]}
          onPress={steps[action]}
        />
      ) : null}
      {status === 'needs_verification' ? (
        <View style={styles.info}>
          <Ionicons name="information-circle-outline" size={20} color={colors.primary} />
          <Text style={styles.infoText}>
            Your card will be available immediately after completing the verification process.
          </Text>
        </View>
      ) : null}
    </View>
  );
};

/**
 * The colour of the status is known only at render, so it is added there and not here. It has to
 * be a six-digit hex colour, because the badge appends 15 as its alpha: #00AA00 becomes #00AA0015,
 * about 8 percent opaque.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.px.md,
    padding: spacing.px.lg,
    borderRadius: borderRadius.lg,
  },
  title: { flexShrink: 1, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  box: {
    marginTop: spacing.lg,
    padding: spacing.px.xl,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.hoverBg,
  },
  message: {
    color: colors.text,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
    textAlign: 'center',
  },
  button: { marginTop: spacing.xxl, marginBottom: 0 },
  info: {
    flexDirection: 'row',
    gap: spacing.px.sm,
    marginTop: spacing.xxl,
    padding: spacing.px.lg,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.focusBg,
  },
  infoText: {
    flex: 1,
    color: colors.primary,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
}));
