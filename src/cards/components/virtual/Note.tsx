/*
 * Draws a mark and a text in a box coloured by kind, and hides the mark from screen readers.
 */
import { Text, View } from 'react-native';
import { useVirtualCardStyles } from './useVirtualCardStyles';

/**
 * The first name is the style of the box, the second that of both mark and text. A new kind needs
 * both styles in useVirtualCardStyles.
 */
const LOOKS = {
  good: ['goodNote', 'goodText'],
  warning: ['warning', 'warningText'],
  refusal: ['refusal', 'refusalText'],
} as const;

interface NoteProps {
  kind: keyof typeof LOOKS;
  mark: string;
  text: string;
}

/** A line that stands out. */
export const Note = ({ kind, mark, text }: NoteProps) => {
  const styles = useVirtualCardStyles();
  const [box, colour] = LOOKS[kind];
  return (
    <View style={[styles.note, styles[box]]}>
      <Text aria-hidden style={[styles.noteMark, styles[colour]]}>
        {mark}
      </Text>
      <Text style={[styles.noteText, styles[colour]]}>{text}</Text>
    </View>
  );
};
