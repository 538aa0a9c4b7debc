import { View } from 'react-native';
import { useFocusFor } from '@/ui/FormScrollView';
import type { ShareNote } from '../hooks/useSnapShare';
import { Note } from './kit/Note';

/** What a share has to tell; the page scrolls to it, as its button may stand far below. */
export const SeenNote = ({ note }: { note?: ShareNote }) => {
  const { whole } = useFocusFor(note);
  if (!note) return null;
  return (
    <View ref={whole}>
      <Note text={note.text} />
    </View>
  );
};
