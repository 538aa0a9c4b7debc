import { ErrorState } from '@/ui/ErrorState';

/** Stands in place of the ways to pay when the price of a name could not be read. */
export const PriceFailure = ({ error, onRetry }: { error: string; onRetry: () => void }) => (
  <ErrorState
    isPart
    isNeeded
    title="No price for this name"
    message={error}
    retryTitle="Try again"
    onRetry={onRetry}
  />
);
