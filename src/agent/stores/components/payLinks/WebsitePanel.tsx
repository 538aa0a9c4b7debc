import { Text, View } from 'react-native';
import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface WebsitePanelProps {
  snippet: string;
  publishableKey: string;
  isOpen: boolean;
  isSnippetCopied: boolean;
  isKeyCopied: boolean;
  onToggle: () => void;
  onCopySnippet: () => void;
  onCopyKey: () => void;
}

/** What a developer needs to have the button on a page of the merchant's own. */
export const WebsitePanel = ({
  snippet,
  publishableKey,
  isOpen,
  isSnippetCopied,
  isKeyCopied,
  onToggle,
  onCopySnippet,
  onCopyKey,
}: WebsitePanelProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={styles.panel}>
      <TouchableOpacity role="button" aria-expanded={isOpen} style={styles.line} onPress={onToggle}>
        <Ionicons name="code-slash-outline" size={hp(2.1)} color={colors.textMuted} />
        <Text style={styles.title}>Add it to your website (for developers)</Text>
        <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={hp(2)} color={colors.textMuted} />
      </TouchableOpacity>
      {isOpen ? (
        <>
          <TouchableOpacity
            role="button"
            aria-label="Copy embed code"
            style={styles.code}
            onPress={onCopySnippet}
          >
            <Text style={styles.snippet}>{snippet}</Text>
            <Text style={[styles.hint, isSnippetCopied && styles.copied]}>
              {isSnippetCopied ? 'Copied' : 'Tap to copy the embed code'}
            </Text>
          </TouchableOpacity>
          <TouchableOpacity
            role="button"
            aria-label="Copy publishable key"
            style={styles.line}
            onPress={onCopyKey}
          >
            <Text numberOfLines={1} ellipsizeMode="middle" style={styles.key}>
              {`Publishable key ${publishableKey}`}
            </Text>
            <Ionicons
              name={isKeyCopied ? 'checkmark' : 'copy-outline'}
              size={hp(2)}
              color={isKeyCopied ? colors.success : colors.primary}
            />
          </TouchableOpacity>
        </>
      ) : null}
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  panel: { marginTop: hp(0.8) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wp(2), minHeight: 44 },
  title: { flex: 1, color: colors.textMuted, fontSize: hp(1.6), fontWeight: '600' },
  code: { padding: wp(3.5), borderRadius: 12, backgroundColor: colors.surfaceAlt },
  snippet: {
    color: colors.text,
    fontFamily: 'monospace',
    fontSize: legible(hp(1.4)),
    lineHeight: hp(2.1),
  },
  hint: { marginTop: hp(0.8), color: colors.textMuted, fontSize: hp(1.5) },
  copied: { color: colors.success, fontWeight: '700' },
  key: { flex: 1, color: colors.text, fontSize: hp(1.6) },
}));
