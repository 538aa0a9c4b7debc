/*
 * Shows a message's attachment, either as a picture or as a button for a PDF, and opens it in the
 * in-app browser when pressed. The address is fetched after mounting, so the component passes from
 * a spinner to the content or to a text saying that it is gone. A picture that fails to load ends
 * in that same text, through the second value which the address hook returns.
 */
import { useEffect, useState } from 'react';
import { Image, Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { openInAppBrowser } from '@/platform/links';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { supportApi } from '../../data/supportApi';
import type { SupportAttachment } from '../../data/supportRecords';

interface ChatAttachmentProps {
  conversationId: string;
  attachment: SupportAttachment;
}

/** The address of an attachment; null when it could not be read. It is asked for anew each time. */
const useAttachmentUrl = (conversationId: string, index: number) => {
  // Undefined means no answer yet and null means given up; the component tells these two apart, so
  // they must not be merged.
  const [url, setUrl] = useState<string | null>();
  useEffect(() => {
    // Belongs to one run of the effect. After an unmount or a change of conversation or index, a
    // late answer finds it false and is dropped, so it can't overwrite the newer one.
    let isShown = true;
    const show = (found: string | null) => {
      if (isShown) setUrl(found);
    };
    // An answer without a url becomes null, as a failed request does; left undefined, it would
    // keep the spinner turning for good.
    supportApi.attachmentUrl(conversationId, index).then(
      (answer) => show(answer.url ?? null),
      () => show(null),
    );
    return () => {
      isShown = false;
    };
  }, [conversationId, index]);
  // The second value lets the caller declare the address useless, for instance when the image
  // behind it doesn't load.
  return [url, () => setUrl(null)] as const;
};

/** A picture or a PDF of a message. */
export const ChatAttachment = ({ conversationId, attachment }: ChatAttachmentProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const isPdf = attachment.contentType === 'application/pdf';
  const [url, giveUp] = useAttachmentUrl(conversationId, attachment.index);

  // Has to precede the check for a missing url, since null is falsy as well and would be shown as
  // loading.
  if (url === null) {
    return (
      <Text accessible style={styles.gone}>
        Attachment no longer available
      </Text>
    );
  }
  // The spinner stands in a box with the same style as the content to come, so a picture's arrival
  // doesn't shift the chat.
  if (!url) {
    return (
      <View style={isPdf ? styles.pdf : styles.picture}>
        <ActivityIndicator size="small" color={colors.primary} aria-label="Loading" />
      </View>
    );
  }
  // A failure to open is swallowed: the attachment stays as it is, and the promise leaves no
  // unhandled rejection.
  const open = () => void openInAppBrowser(url).catch(() => undefined);
  return isPdf ? (
    <TouchableOpacity role="button" style={styles.pdf} onPress={open}>
      <Ionicons name="document-text-outline" size={hp(2.4)} color={colors.primary} />
      <Text style={texts.link}>Open PDF</Text>
    </TouchableOpacity>
  ) : (
    <TouchableOpacity role="button" aria-label="Open image" onPress={open}>
      <Image source={{ uri: url }} resizeMode="cover" style={styles.picture} onError={giveUp} />
    </TouchableOpacity>
  );
};

const createStyles = themed(({ colors, borderRadius, typography }) => ({
  picture: {
    width: wp(56),
    height: panelHeight(20),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  pdf: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: wp(2),
    minWidth: wp(36),
    minHeight: 48,
    paddingHorizontal: wp(3.5),
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  gone: {
    overflow: 'hidden',
    paddingHorizontal: wp(3),
    paddingVertical: hp(1),
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    fontStyle: 'italic',
  },
}));
