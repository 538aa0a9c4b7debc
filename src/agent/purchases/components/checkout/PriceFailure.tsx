import { ErrorState } from '@/ui/ErrorState';

interface PriceFailureProps {
  error: string;
  /** Given when somebody else has the name, and another try would not help. */
  onPickAnother?: () => void;
  onRetry: () => void;
}

/** Stands in place of the ways to pay when the price of a name could not be read. */
export const PriceFailure = ({ error, onPickAnother, onRetry }: PriceFailureProps) => (
  <ErrorState
    isPart
    isNeeded
    title="No price for this name"
    message={error}
    retryTitle={onPickAnother ? 'Pick another name' : 'Try again'}
    onRetry={onPickAnother ?? onRetry}
  />
);
