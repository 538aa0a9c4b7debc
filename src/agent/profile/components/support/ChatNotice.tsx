/*
 * Shows the state of a support conversation as a small line or as a card with a button. ChatNotice
 * picks the form from the banner's kind: connecting and agent are lines that only inform, while
 * email and closed use NoticeCard and can start a new chat. The component holds no state, so the
 * notice changes when the caller passes another banner.
 */
import { Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { SecondaryButton } from '@/ui/SecondaryButton';
import type { ChatBanner } from '../../rules/supportChat';

/**
 * The action is both the button's title and the only thing the person can do here, so it is
 * required, unlike the title.
 */
interface NoticeCardProps {
  title?: string;
  text: string;
  action: string;
  onPress: () => void;
}

/** A notice about the conversation, with a button for what the person can do. */
export const NoticeCard = ({ title, text, action, onPress }: NoticeCardProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <View style={[useCardStyle(), styles.card]}>
      {title ? <Text style={[texts.strong, styles.centred]}>{title}</Text> : null}
      <Text style={[texts.note, styles.centred]}>{text}</Text>
      <SecondaryButton title={action} buttonStyle={styles.button} onPress={onPress} />
    </View>
  );
};

/**
 * The flag given to onStartNew tells the caller whether to keep the earlier conversation: true
 * from the email notice, false from the closed one.
 */
interface ChatNoticeProps {
  banner: ChatBanner | null;
  onStartNew: (keepEarlier: boolean) => void;
}

/** Tells who answers the conversation now, if that is not the assistant. */
export const ChatNotice = ({ banner, onStartNew }: ChatNoticeProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // A null banner makes this undefined, which matches no case and ends in the default, so nothing
  // is drawn.
  switch (banner?.kind) {
    case 'connecting':
      return (
        <View style={styles.line}>
          <ActivityIndicator size="small" color={colors.primary} />
          <Text style={[texts.note, styles.lineText]}>Connecting you to our team…</Text>
        </View>
      );
    case 'agent':
      return (
        <View style={styles.line}>
          <View style={styles.dot} />
          <Text style={[texts.note, styles.lineText]}>{`${banner.name} joined the chat`}</Text>
        </View>
      );
    // The address is optional: with one, the text names it; without one, the sentence ends after
    // "email". Since the button says "Continue chatting", it passes true.
    case 'email':
      return (
        <NoticeCard
          title="We've passed this to our support team."
          text={
            banner.email ? `They'll follow up by email at ${banner.email}.` : "They'll follow up by email."
          }
          action="Continue chatting"
          onPress={() => onStartNew(true)}
        />
      );
    // The matter is settled here, so the new chat is asked for with false.
    case 'closed':
      return (
        <NoticeCard
          title="This conversation has been resolved."
          text="Need more help? Start a new chat."
          action="Start a new chat"
          onPress={() => onStartNew(false)}
        />
      );
    default:
      return null;
  }
};

/**
 * The line's text may shrink, so a long name wraps beside the dot instead of running off the
 * screen. The dot's radius of 4 is half its side of 8.
 */
const createStyles = themed(({ colors }) => ({
  card: { alignItems: 'center', gap: hp(0.6), paddingHorizontal: wp(5), paddingVertical: hp(2) },
  centred: { textAlign: 'center' },
  button: { alignSelf: 'stretch', marginTop: hp(1), marginBottom: 0 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: wp(2) },
  lineText: { flexShrink: 1 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.success },
}));
