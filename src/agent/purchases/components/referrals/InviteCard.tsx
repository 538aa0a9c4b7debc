/*
 * Shows the user's referral code and link, with ways to copy, share or display them as a QR code.
 * Both values come from the caller. The component itself keeps only whether the QR code is open
 * and which item was copied last.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { ShareableLink } from '@/agent/core/components/ShareableLink';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { shareText } from '@/platform/share';
import { CopyButton } from '@/ui/CopyButton';
import { useCopyMark } from '@/ui/useCopyMark';
import { Section } from './Section';

/**
 * In milliseconds, so a copied mark is set to last 1.8 seconds.
 */
const MARKED_FOR_MS = 1800;

/**
 * A rejected share is swallowed, so closing or failing to open the share sheet raises no error.
 * The link is passed twice, inside the message and as `url`.
 */
const share = (link: string) =>
  shareText({
    message: `Join me on QuimbelSarnix. Sign up with my link: ${link}`,
    url: link,
    title: 'Join QuimbelSarnix',
  }).catch(() => undefined);

/** The code and the link with which friends sign up. */
export const InviteCard = ({ code, link }: { code: string; link: string }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const [isQrShown, setQrShown] = useState(false);
  // One set of marks serves the code and the link, told apart by their `what` texts. An empty code
  // shows a dash and gets no copy button.
  const marks = useCopyMark(MARKED_FOR_MS);
  return (
    <Section
      title="Invite friends"
      text="You earn a reward when someone signs up with your link and makes a qualifying transaction."
    >
      <View style={styles.codeLine}>
        <View style={styles.codeTexts}>
          <Text style={styles.label}>Your code</Text>
          <Text selectable style={[texts.heading, styles.code]}>
            {code || '—'}
          </Text>
        </View>
        {code ? <CopyButton what="referral code" text={code} marks={marks} style={styles.copyCode} /> : null}
      </View>
      <ShareableLink
        link={link}
        copy={{ what: 'referral link', marks }}
        qr={{
          label: 'QR code of your referral link',
          size: wp(48),
          isShown: isQrShown,
          // The QR code starts hidden, and each toggle flips the state of the current render.
          onToggle: () => setQrShown(!isQrShown),
        }}
        onShare={() => void share(link)}
      />
    </Section>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  codeLine: { flexDirection: 'row', alignItems: 'center', gap: wp(3), marginTop: hp(1.6) },
  codeTexts: { flex: 1 },
  label: { color: colors.textMuted, fontSize: typography.sizes.sm, fontWeight: '600' },
  code: { marginTop: 2, letterSpacing: 2.5 },
  copyCode: { backgroundColor: colors.primaryLight },
}));
