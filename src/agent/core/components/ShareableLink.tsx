/*
 * Shows a link in a box, with buttons to share it and to show or hide its QR code. The `opens`
 * prop decides between two layouts: with it, a tap on the box opens the link and copying moves to
 * a third button; without it, the box itself is the copy button. Whether the code is shown is the
 * caller's state, changed through the toggle callback.
 */
import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { openInAppBrowser } from '@/platform/links';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { CardButton } from '@/ui/CardButton';
import { CopyButton } from '@/ui/CopyButton';
import { QrCode } from '@/ui/QrCode';
import { useFieldStyles } from './LabeledInput';
import { useTexts } from './texts';

interface ShareableLinkProps {
  link: string;
  /** Tells readers what a tap on the link opens. Without it, the tap copies the link. */
  opens?: string;
  /**
   * Goes to the one copy button that is drawn, be it the box or the third button; the text to copy
   * is added here.
   */
  copy: Pick<ComponentProps<typeof CopyButton>, 'what' | 'marks' | 'field'>;
  /**
   * The caller has to flip `isShown` in `onToggle`, since nothing here remembers it.
   */
  qr: Pick<ComponentProps<typeof QrCode>, 'label' | 'size'> & { isShown: boolean; onToggle: () => void };
  onShare: () => void;
}

/** A link, and the ways to bring it to others. */
export const ShareableLink = ({ link, opens, copy, qr, onShare }: ShareableLinkProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const field = useFieldStyles();
  const { colors } = useTheme();
  // The order counts, as later styles win: `fixed` replaces the border and background colours of
  // `box`, and `link` replaces its top margin.
  const box = [field.box, field.fixed, styles.link];
  // The leading scheme is dropped for display only; opening, copying and the QR code use the whole
  // link. A long one is cut in the middle, which keeps its start and its end readable.
  const address = (
    <Text numberOfLines={1} ellipsizeMode="middle" style={texts.body}>
      {link.replace(/^https?:\/\//, '')}
    </Text>
  );
  // Beside a third button there is room for short words only.
  const words = opens
    ? { share: 'Share', show: 'QR', hide: 'Hide' }
    : { share: 'Share link', show: 'QR code', hide: 'Hide QR' };
  // A rejection from `openInAppBrowser` is caught and dropped, so it does not surface as an
  // unhandled one.
  return (
    <>
      {opens ? (
        <TouchableOpacity
          role="link"
          accessibilityHint={opens}
          style={box}
          onPress={() => void openInAppBrowser(link).catch(() => undefined)}
        >
          <View style={styles.fill}>{address}</View>
          <Ionicons name="open-outline" size={20} color={colors.textMuted} />
        </TouchableOpacity>
      ) : (
        <CopyButton {...copy} text={link} style={box}>
          {address}
        </CopyButton>
      )}
      {qr.isShown ? (
        <View style={styles.plate}>
          <QrCode value={link} size={qr.size} label={qr.label} />
        </View>
      ) : null}
      <View style={styles.buttons}>
        <CardButton
          tone="filled"
          title={words.share}
          icon="share-social-outline"
          buttonStyle={styles.fill}
          onPress={onShare}
        />
        <CardButton
          aria-expanded={qr.isShown}
          title={qr.isShown ? words.hide : words.show}
          icon={qr.isShown ? 'close' : 'qr-code-outline'}
          buttonStyle={styles.fill}
          onPress={qr.onToggle}
        />
        {opens ? <CopyButton {...copy} text={link} style={styles.copy} /> : null}
      </View>
    </>
  );
};

/**
 * `fill` shares the width equally between the share and QR buttons, while the copy button keeps
 * its 48. Its automatic height lets it stretch to that of the row. The plate clips the square code
 * to its rounded corners.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  link: { marginTop: hp(1.4) },
  fill: { flex: 1 },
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
  copy: { width: 48, height: 'auto', borderRadius: borderRadius.lg, backgroundColor: colors.primaryLight },
}));
