import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';

/**
 * Whether a record was read since its screen opened: an older one may lack what was changed elsewhere. The phone's clock
 * cannot tell that, since it may be set back meanwhile.
 */
export const useReadHere = ({
  isFetchedAfterMount,
  isSuccess,
}: Pick<UseQueryResult, 'isFetchedAfterMount' | 'isSuccess'>) => {
  const [wasRead, setRead] = useState(false);
  const isRead = wasRead || (isFetchedAfterMount && isSuccess);
  // A later read may fail, which takes nothing away.
  if (isRead && !wasRead) setRead(true);
  return isRead;
};
