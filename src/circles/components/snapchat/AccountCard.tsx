/*
 * Presents a Snapchat account in one card with two faces: with a user it shows their picture, name
 * and a way to disconnect, without one it says what connecting brings. The card keeps no state;
 * user and isInstalled choose what is drawn, and a press on Disconnect goes straight to the
 * caller.
 */
import { Image, Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import type { SnapUserData } from '@/platform/snapKitModule';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { round, tovik } from '../kit/tovik';

/**
 * Diameter of the disc in all three forms of the avatar, so the card keeps its layout when the
 * account changes.
 */
const AVATAR = hp(9);

/**
 * Falls back in steps: the Bitmoji if there is a URL, else the first letter of the name, else the
 * logo when there is no user. Destructuring a string goes by code points, so a simple emoji isn't
 * cut in half as it would be with [0]. "riley" gives "R", and an empty name gives "?".
 */
const Avatar = ({ user }: { user?: SnapUserData }) => {
  const styles = useStyles(createStyles);
  if (user?.bitmojiAvatarUrl)
    return <Image source={{ uri: user.bitmojiAvatarUrl }} style={styles.avatar} alt="Your Bitmoji" />;
  // A letter or an emoji, which is longer than one character.
  const [initial = '?'] = user?.displayName ?? '';
  return (
    <View aria-hidden style={styles.avatar}>
      {user ? (
        <Text allowFontScaling={false} style={styles.initial}>
          {initial.toUpperCase()}
        </Text>
      ) : (
        <Ionicons name="logo-snapchat" size={AVATAR * 0.5} color={tovik.ink} />
      )}
    </View>
  );
};

interface AccountCardProps {
  user?: SnapUserData;
  /**
   * Only an explicit false brings the note about the browser; undefined shows nothing, so an
   * unknown answer isn't told as a missing app.
   */
  isInstalled?: boolean;
  onDisconnect: () => void;
}

/** The linked Snapchat account, or what linking one is good for. */
export const AccountCard = ({ user, isInstalled, onDisconnect }: AccountCardProps) => {
  const styles = useStyles(createStyles);
  const shared = useTransferStyles();
  const texts = useTexts();
  // The heading uses || and not ??, because a linked user may have an empty name, which should
  // read "Connected" and not leave a blank heading.
  return (
    <View style={[shared.card, styles.card]}>
      <Avatar user={user} />
      <Text role="heading" aria-level={2} style={[texts.heading, styles.centered]}>
        {user ? user.displayName || 'Connected' : 'Connect Snapchat'}
      </Text>
      <Text style={[texts.lead, styles.centered]}>
        {user
          ? 'Your Snapchat account is linked on this phone.'
          : 'Use your Snapchat name and Bitmoji in Tovik games.'}
      </Text>
      {isInstalled === false ? (
        <Text style={[texts.lead, styles.centered]}>
          {"Snapchat isn't installed, so sign-in opens in the browser."}
        </Text>
      ) : null}
      {user ? (
        <TouchableOpacity role="button" style={shared.linkArea} onPress={onDisconnect}>
          <Text style={[texts.link, styles.disconnect]}>Disconnect</Text>
        </TouchableOpacity>
      ) : null}
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  card: { alignItems: 'center', gap: hp(0.8), paddingHorizontal: wp(5), paddingVertical: hp(2.4) },
  avatar: { ...round(AVATAR), marginBottom: hp(0.6), backgroundColor: tovik.snap },
  initial: { color: tovik.ink, fontSize: hp(3.6), fontWeight: '800' },
  centered: { textAlign: 'center' },
  disconnect: { color: colors.error },
}));
