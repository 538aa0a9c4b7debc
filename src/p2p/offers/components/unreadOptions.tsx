import { ErrorState } from '@/ui/ErrorState';

interface OptionsRead {
  isLoading: boolean;
  isLoadingError: boolean;
  refetch: () => unknown;
}

/** What a select field shows while its options are being read, and when they could not be read. */
export const unreadOptions = ({ isLoading, isLoadingError, refetch }: OptionsRead) => ({
  isLoading,
  emptyState: isLoadingError ? <ErrorState isPart onRetry={() => void refetch()} /> : undefined,
});
