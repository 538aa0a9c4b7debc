import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { showToast } from '@/platform/toast';
import { useIsSeen } from '@/ui/FormScrollView';
import type { ShareNote } from '../hooks/useSnapShare';
import { Note } from './kit/Note';

/** What a share has to tell. Who pressed a button far below hears of it there, and keeps their place. */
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
