/*
 * Draws a folding panel with two things to copy, the embed code and the publishable key. Whether
 * it is open and what was just copied are both held by the parent, so a press on the header only
 * calls `onToggle` and the panel changes when new props arrive. The contents aren't rendered at
 * all while it is closed.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { MONEY_IN } from '@/core/theme/statusColors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { CopyArea, CopyButton, type CopyMarks } from '@/ui/CopyButton';

/**
 * `field` gets a suffix for each thing to copy: 'a1' becomes 'a1-embed' and 'a1-pk'. `PayLinkCard`
 * uses the bare id for the link itself, so the three marks of one card stay apart within the same
 * `marks`.
 */
interface WebsitePanelProps {
  snippet: string;
  /**
   * Shown on one line and shortened in the middle, while the copy button is given the whole key.
   */
  publishableKey: string;
  isOpen: boolean;
  marks: CopyMarks;
  /** Tells its copy marks from those of other buttons. */
  field: string;
  onToggle: () => void;
}

/** What a developer needs to have the button on a page of the merchant's own. */
export const WebsitePanel = ({
  snippet,
  publishableKey,
  isOpen,
  marks,
  field,
  onToggle,
}: WebsitePanelProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <View style={styles.panel}>
      <TouchableOpacity role="button" aria-expanded={isOpen} style={styles.line} onPress={onToggle}>
        <Ionicons name="code-slash-outline" size={hp(2.1)} color={colors.textMuted} />
        <Text style={[texts.label, styles.fill]}>Add it to your website (for developers)</Text>
        <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={hp(2)} color={colors.textMuted} />
      </TouchableOpacity>
      {isOpen ? (
        <>
          <CopyArea
            what="embed code"
            text={snippet}
            marks={marks}
            field={`${field}-embed`}
            style={styles.code}
          >
            {(isCopied) => (
              <>
                <Text style={styles.snippet}>{snippet}</Text>
                <Text style={[texts.note, styles.hint, isCopied && styles.copied]}>
                  {isCopied ? 'Copied' : 'Tap to copy the embed code'}
                </Text>
              </>
            )}
          </CopyArea>
          <CopyButton what="publishable key" text={publishableKey} marks={marks} field={`${field}-pk`}>
            <Text numberOfLines={1} ellipsizeMode="middle" style={[texts.body, styles.fill]}>
              {`Publishable key ${publishableKey}`}
            </Text>
          </CopyButton>
        </>
      ) : null}
    </View>
  );
};

/**
 * `copied` sets only colour and weight and is applied last in the hint's style list, so it
 * overrides the note's look without moving the text. The header line keeps a height of at least
 * 44, which leaves enough room for a finger.
 */
const createStyles = themed(({ colors, typography }) => ({
  panel: { marginTop: hp(0.8) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wp(2), minHeight: 44 },
  fill: { flex: 1 },
  code: { padding: wp(3.5), borderRadius: 12, backgroundColor: colors.surfaceAlt },
  snippet: {
    color: colors.text,
    fontFamily: 'monospace',
    fontSize: typography.sizes.sm,
    lineHeight: hp(2.1),
  },
  hint: { marginTop: hp(0.8) },
  copied: { color: MONEY_IN, fontWeight: '700' },
}));
