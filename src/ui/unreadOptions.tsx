import type { ReactElement } from 'react';
import { theme } from '@/core/theme/theme';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { ErrorState } from './ErrorState';

interface OptionsRead {
  isLoading: boolean;
  isLoadingError: boolean;
  refetch: () => unknown;
}

/**
 * What a select field shows while its options are being read, also again from the open list, and when they could
 * not be read. `none` stands in the list when there are none.
 */
export const unreadOptions = ({ isLoading, isLoadingError, refetch }: OptionsRead, none?: ReactElement) => {
  const reading = (
    <ActivityIndicator color={theme.colors.primary} aria-label="Loading" style={{ padding: 32 }} />
  );
  const failure = <ErrorState isPart onRetry={() => void refetch()} />;
  return { isLoading, emptyState: isLoading ? reading : isLoadingError ? failure : none };
};
