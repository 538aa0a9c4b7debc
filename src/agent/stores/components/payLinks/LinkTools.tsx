/*
 * Shows a pay link and the ways to hand it on: a tap on the address opens the page in the in-app
 * browser, and below it are sharing, a QR code and copying. The component keeps no state: the
 * caller holds whether the code is shown and the copy marks, and is called back to share or to
 * toggle. Opening, copying and the QR code use the full link.
 */
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { openInAppBrowser } from '@/platform/links';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { CardButton } from '@/ui/CardButton';
import { CopyButton, type CopyMarks } from '@/ui/CopyButton';
import { QrCode } from '@/ui/QrCode';

interface LinkToolsProps {
  /**
   * The row shows it without a leading http or https scheme, in any letter case, and shortens it
   * in the middle, so that both the host and the end of the path stay readable.
   */
  link: string;
  /** What is paid through it. */
  title: string;
  /**
   * Also turns the toggle's title and icon from QR to Hide, and is told to screen readers through
   * aria-expanded.
   */
  isQrShown: boolean;
  marks: CopyMarks;
  /** Tells its copy mark from those of other links. */
  field: string;
  onShare: () => void;
  onToggleQr: () => void;
}

/** The address of a pay page, and the ways to bring it to a payer. */
export const LinkTools = ({ link, title, isQrShown, marks, field, onShare, onToggleQr }: LinkToolsProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // A failure to open is swallowed: the tap then has no visible effect, and no unhandled rejection
  // is left behind.
  const open = () => void openInAppBrowser(link).catch(() => undefined);
  return (
    <>
      <TouchableOpacity role="link" accessibilityHint="Opens the pay page" style={styles.link} onPress={open}>
        <Text numberOfLines={1} ellipsizeMode="middle" style={styles.linkText}>
          {link.replace(/^https?:\/\//i, '')}
        </Text>
        <Ionicons name="open-outline" size={hp(2)} color={colors.textMuted} />
      </TouchableOpacity>
      {isQrShown ? (
        <View style={styles.plate}>
          <QrCode value={link} size={wp(52)} label={`QR code to pay ${title}`} />
        </View>
      ) : null}
      <View style={styles.buttons}>
        <CardButton
          tone="filled"
          title="Share"
          icon="share-social-outline"
          buttonStyle={styles.button}
          onPress={onShare}
        />
        <CardButton
          title={isQrShown ? 'Hide' : 'QR'}
          icon={isQrShown ? 'close' : 'qr-code-outline'}
          aria-expanded={isQrShown}
          buttonStyle={styles.button}
          onPress={onToggleQr}
        />
        <CopyButton what="link" text={link} marks={marks} field={field} style={styles.copy} />
      </View>
    </>
  );
};

/**
 * The plate puts white behind the code, as scanners expect dark modules on a light ground, and its
 * hidden overflow clips the code to the rounded corners. In the row below, Share and the QR toggle
 * split the width evenly, while copy keeps its fixed 48.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    minHeight: 48,
    marginTop: hp(1.4),
    paddingHorizontal: wp(3.5),
    borderRadius: 12,
    backgroundColor: colors.surfaceAlt,
  },
  linkText: { flex: 1, color: colors.text, fontSize: hp(1.65) },
  plate: {
    alignSelf: 'center',
    marginTop: hp(1.4),
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  buttons: { flexDirection: 'row', gap: wp(2.5), marginTop: hp(1.4) },
  button: { flex: 1 },
  copy: { width: 48, borderRadius: borderRadius.lg, backgroundColor: colors.primaryLight },
}));
