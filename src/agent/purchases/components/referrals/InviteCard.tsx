import { useState } from 'react';
import { Text, View } from 'react-native';
import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { shareText } from '@/platform/share';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { IconName } from '@/ui/QSTextButton';
import { CopyButton } from '@/ui/CopyButton';
import { QrCode } from '@/ui/QrCode';
import { useCopyMark } from '@/ui/useCopyMark';
import { Section } from './Section';

const MARKED_FOR_MS = 1800;

const share = (link: string) =>
  shareText({
    message: `Join me on QuimbelSarnix. Sign up with my link: ${link}`,
    url: link,
    title: 'Join QuimbelSarnix',
  }).catch(() => undefined);

interface WideButtonProps {
  title: string;
  icon: IconName;
  isLight?: boolean;
  isExpanded?: boolean;
  onPress: () => void;
}

const WideButton = ({ title, icon, isLight = false, isExpanded, onPress }: WideButtonProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const color = isLight ? colors.primary : colors.onPrimary;
  return (
    <TouchableOpacity
      role="button"
      aria-expanded={isExpanded}
      style={[styles.button, isLight && styles.lightButton]}
      onPress={onPress}
    >
      <Ionicons name={icon} size={hp(2.2)} color={color} />
      <Text maxFontSizeMultiplier={1.3} style={[styles.buttonText, { color }]}>
        {title}
      </Text>
    </TouchableOpacity>
  );
};

/** The code and the link with which friends sign up. */
export const InviteCard = ({ code, link }: { code: string; link: string }) => {
  const styles = useStyles(createStyles);
  const [isQrShown, setQrShown] = useState(false);
  const marks = useCopyMark(MARKED_FOR_MS);
  return (
    <Section
      title="Invite friends"
      text="You earn a reward when someone signs up with your link and makes a qualifying transaction."
    >
      <View style={styles.codeLine}>
        <View style={styles.codeTexts}>
          <Text style={styles.label}>Your code</Text>
          <Text selectable style={styles.code}>
            {code || '—'}
          </Text>
        </View>
        {code ? <CopyButton what="referral code" text={code} marks={marks} style={styles.copyCode} /> : null}
      </View>
      <CopyButton what="referral link" text={link} marks={marks} style={styles.linkLine}>
        <Text numberOfLines={1} ellipsizeMode="middle" style={styles.link}>
          {link.replace(/^https?:\/\//, '')}
        </Text>
      </CopyButton>
      {isQrShown ? (
        <View style={styles.plate}>
          <QrCode value={link} size={wp(48)} label="QR code of your referral link" />
        </View>
      ) : null}
      <View style={styles.buttons}>
        <WideButton title="Share link" icon="share-social-outline" onPress={() => void share(link)} />
        <WideButton
          isLight
          isExpanded={isQrShown}
          title={isQrShown ? 'Hide QR' : 'QR code'}
          icon={isQrShown ? 'close' : 'qr-code-outline'}
          onPress={() => setQrShown(!isQrShown)}
        />
      </View>
    </Section>
  );
};

const createStyles = themed(({ colors }) => ({
  codeLine: { flexDirection: 'row', alignItems: 'center', gap: wp(3), marginTop: hp(1.6) },
  codeTexts: { flex: 1 },
  label: { color: colors.textMuted, fontSize: legible(hp(1.45)), fontWeight: '600' },
  code: {
    marginTop: 2,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: hp(2.8),
    letterSpacing: 2.5,
  },
  copyCode: { backgroundColor: colors.primaryLight },
  linkLine: {
    minHeight: 48,
    marginTop: hp(1.4),
    paddingHorizontal: wp(3.5),
    borderRadius: 12,
    backgroundColor: colors.surfaceAlt,
  },
  link: { color: colors.text, fontSize: hp(1.65) },
  plate: {
    alignSelf: 'center',
    marginTop: hp(1.6),
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  buttons: { flexDirection: 'row', gap: wp(2.5), marginTop: hp(1.6) },
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: wp(2),
    minHeight: 50,
    paddingHorizontal: wp(2),
    borderRadius: 14,
    backgroundColor: colors.primary,
  },
  lightButton: { backgroundColor: colors.primaryLight },
  buttonText: { fontSize: hp(1.75), fontWeight: '700' },
}));
