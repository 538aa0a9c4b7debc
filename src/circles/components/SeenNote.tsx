import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { showToast } from '@/platform/toast';
import { useIsSeen } from '@/ui/FormScrollView';
import type { ShareNote } from '../hooks/useSnapShare';
import { Note } from './kit/Note';

/**
 * Tells how a share went. Who has scrolled away from the note, to a button far below, gets its text as a toast.
 */
export const SeenNote = ({ note }: { note?: ShareNote }) => {
  const whole = useRef<View>(null);
  const isSeen = useIsSeen();
  useEffect(() => {
    if (note && whole.current && !isSeen(whole.current)) showToast(note.text, { isLong: true });
  }, [note, isSeen]);
  if (!note) return null;
  return (
    <View ref={whole}>
      <Note text={note.text} />
    </View>
  );
};
