import { ErrorState } from '@/ui/ErrorState';

/** Stands where a verdict could not be read: nobody is asked to verify again for that. */
export const VerificationError = ({ onRetry }: { onRetry: () => void }) => (
  <ErrorState
    title="Couldn't load your verification"
    message="Check your connection and try again."
    onRetry={onRetry}
  />
);
