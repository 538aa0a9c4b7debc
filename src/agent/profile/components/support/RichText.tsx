import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { openUrl } from '@/platform/links';
import { parseRichText, type TextRun } from '../../rules/supportText';

interface RunsProps {
  runs: TextRun[];
  linkColor: string;
}

const Runs = ({ runs, linkColor }: RunsProps) => {
  return runs.map(({ type, text }, place) =>
    type === 'link' ? (
      <Text
        key={place}
        role="link"
        style={[styles.link, { color: linkColor }]}
        onPress={() => void openUrl(text).catch(() => undefined)}
      >
        {text}
      </Text>
    ) : (
      <Text key={place} style={type === 'bold' && styles.bold}>
        {text}
      </Text>
    ),
  );
};

interface RichTextProps {
  text: string;
  style: TextStyle;
  linkColor: string;
}

/** A text with paragraphs, lists, bold words and links. */
export const RichText = ({ text, style, linkColor }: RichTextProps) => {
  return (
    <View style={styles.blocks}>
      {parseRichText(text).map((block, place) =>
        block.type === 'paragraph' ? (
          <Text key={place} style={style}>
            <Runs runs={block.inlines} linkColor={linkColor} />
          </Text>
        ) : (
          <View key={place} role="list" style={styles.list}>
            {block.items.map((runs, item) => (
              <View key={item} role="listitem" style={styles.item}>
                <Text style={[style, styles.bullet]}>•</Text>
                <Text style={[style, styles.itemText]}>
                  <Runs runs={runs} linkColor={linkColor} />
                </Text>
              </View>
            ))}
          </View>
        ),
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  blocks: { gap: hp(0.6) },
  list: { gap: hp(0.3) },
  item: { flexDirection: 'row' },
  bullet: { flexShrink: 0, width: wp(4) },
  // The text takes the room that is left in the bubble, which is only as wide as its texts.
  itemText: { flexShrink: 1, flexGrow: 1, minWidth: 0 },
  bold: { fontWeight: '700' },
  link: { textDecorationLine: 'underline' },
});
