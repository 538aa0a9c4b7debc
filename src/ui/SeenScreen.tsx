import { QueryClientContext } from '@tanstack/react-query';
import { useEffect, useState, type PropsWithChildren } from 'react';
import { clientOfScreen, readSeenAgain } from '@/core/data/queryClient';
import type { FocusSource } from '@/core/navigation/onFocus';

/**
 * Stands around each screen and tab, which stay mounted behind others: what they show is read again when the person
 * comes back to them, and not before.
 */
export const SeenScreen = ({ navigation, children }: PropsWithChildren<{ navigation: FocusSource }>) => {
  const [client] = useState(() => clientOfScreen(navigation.isFocused));
  useEffect(() => {
    let wasLeft = false;
    const stopListening = [
      navigation.addListener('blur', () => (wasLeft = true)),
      navigation.addListener('focus', () => wasLeft && readSeenAgain()),
    ];
    return () => stopListening.forEach((stop) => stop());
  }, [navigation]);
  return <QueryClientContext value={client}>{children}</QueryClientContext>;
};
