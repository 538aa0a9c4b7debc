import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { openUrl } from '@/platform/links';
import { parseRichText, type TextRun } from '../../rules/supportText';

const Link = ({ address, style }: { address: string; style: StyleProp<TextStyle> }) => (
  <Text role="link" style={[style, styles.link]} onPress={() => void openUrl(address).catch(() => undefined)}>
    {address}
  </Text>
);

interface RunsProps {
  runs: TextRun[];
  linkColor: string;
}

const Runs = ({ runs, linkColor }: RunsProps) => {
  return runs.map(({ type, text }, place) =>
    type === 'link' ? (
      <Link key={place} address={text} style={{ color: linkColor }} />
    ) : (
      <Text key={place} style={type === 'bold' && styles.bold}>
        {text}
      </Text>
    ),
  );
};

/** On Android a screen reader finds the links within a text, but not one that is all of it: such a text is the link. */
const Block = ({ runs, linkColor, style }: RunsProps & { style: StyleProp<TextStyle> }) => {
  const [first] = runs;
  return first?.type === 'link' && runs.length === 1 ? (
    <Link address={first.text} style={[style, { color: linkColor }]} />
  ) : (
    <Text style={style}>
      <Runs runs={runs} linkColor={linkColor} />
    </Text>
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
          <Block key={place} runs={block.inlines} linkColor={linkColor} style={style} />
        ) : (
          <View key={place} role="list" style={styles.list}>
            {block.items.map((runs, item) => (
              <View key={item} role="listitem" style={styles.item}>
                <Text style={[style, styles.bullet]}>•</Text>
                <Block runs={runs} linkColor={linkColor} style={[style, styles.itemText]} />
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
