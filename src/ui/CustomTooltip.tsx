/*
 * Draws a small round-the-clock tappable glyph that opens a modal card with a title and a text.
 * One flag decides whether the modal is visible, and the ways out of it share one function that
 * clears the flag. A long text scrolls within the card, whose height is limited.
 */
import FontAwesome from '@expo/vector-icons/FontAwesome';
import { useState } from 'react';
import { Modal, ScrollView, Text, View } from 'react-native';
import { legible, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Pressable } from '@/platform/Pressable';

/** The information glyph beside a label; it opens a small card that explains. */
export const CustomTooltip = ({ title, content }: { title: string; content: string }) => {
  const [isShown, setShown] = useState(false);
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // Shared by the close button, the backdrop and `onRequestClose`, which Android calls for the
  // back button; without that last one, back would leave the card open.
  const hide = () => setShown(false);
  return (
    <>
      <Pressable
        role="button"
        aria-label={`About ${title}`}
        hitSlop={16}
        style={styles.glyph}
        onPress={() => setShown(true)}
      >
        <FontAwesome aria-hidden name="info-circle" size={wp(3)} color={colors.primary} />
      </Pressable>
      <Modal transparent visible={isShown} animationType="fade" onRequestClose={hide}>
        <Pressable style={styles.backdrop} onPress={hide}>
          <View role="dialog" aria-label={title} style={styles.card}>
            <View style={styles.header}>
              <Text style={styles.title}>{title}</Text>
              <Pressable role="button" aria-label="Close" hitSlop={16} onPress={hide}>
                <FontAwesome aria-hidden name="close" size={wp(5)} color="#000000" />
              </Pressable>
            </View>
            <ScrollView>
              <Text style={styles.content}>{content}</Text>
            </ScrollView>
          </View>
        </Pressable>
      </Modal>
    </>
  );
};

/**
 * The text's line height is worked out from the size after `legible`, not before, so the two keep
 * their ratio: a size of 14 gives a line of 20.3.
 */
const createStyles = themed(() => ({
  glyph: { marginLeft: wp(2) },
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  card: {
    width: wp(80),
    maxHeight: wp(100),
    padding: wp(4),
    borderRadius: wp(3),
    backgroundColor: '#FFFFFF',
  },
  header: { flexDirection: 'row', alignItems: 'center', marginBottom: wp(2) },
  title: { flex: 1, fontFamily: 'MontserratBold', fontSize: wp(4), color: '#000000' },
  content: { fontSize: legible(wp(3.5)), lineHeight: legible(wp(3.5)) * 1.45, color: '#374151' },
}));
