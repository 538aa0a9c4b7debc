import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { useFocusFor } from './FormScrollView';

/** Brings its children into sight at each new `reason`; on a low screen they may lie below the edge. */
export const Seen = ({
  reason,
  children,
}: PropsWithChildren<{ reason: object | string | null | undefined }>) => {
  const { whole } = useFocusFor(reason);
  return <View ref={whole}>{children}</View>;
};
