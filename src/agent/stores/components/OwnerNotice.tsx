import { Spinner } from '@/agent/core/components/Spinner';
import { ErrorState } from '@/ui/ErrorState';
import type { useStore } from '../data/hooks';
import { Notice } from './Notice';

interface OwnerNoticeProps {
  reading: ReturnType<typeof useStore>;
  /** What somebody reads who is known not to be the owner. */
  refusal: string;
}

/** Stands in place of what only a store's owner may do, until it is known that the person is the owner. */
export const OwnerNotice = ({ reading, refusal }: OwnerNoticeProps) => {
  if (reading.isLoading) return <Spinner />;
  if (reading.role) return <Notice why="locked">{refusal}</Notice>;
  return (
    <ErrorState
      title="Couldn't load this store"
      message="Check your connection and try again."
      onRetry={() => void reading.refetch()}
    />
  );
};
