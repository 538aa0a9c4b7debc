import { Text } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorState } from '@/ui/ErrorState';
import type { useStore } from '../data/hooks';
import { Loading } from './Loading';

interface OwnerNoticeProps {
  reading: ReturnType<typeof useStore>;
  /** What somebody reads who is known not to be the owner. */
  refusal: string;
}

/** Stands in place of what only a store's owner may do, until it is known that the person is the owner. */
export const OwnerNotice = ({ reading, refusal }: OwnerNoticeProps) => {
  const texts = useTexts();
  if (reading.isLoading) return <Loading />;
  if (reading.role) return <Text style={texts.lead}>{refusal}</Text>;
  return (
    <ErrorState
      title="Couldn't load this store"
      message="Check your connection and try again."
      onRetry={() => void reading.refetch()}
    />
  );
};
