import { QueryClientProvider } from '@tanstack/react-query';
import type { PropsWithChildren } from 'react';
import { queryClient } from '@/core/data/queryClient';

/** Options for `render` and `renderHook`: what is drawn reads through the app's own cache. */
export const withQueries = {
  wrapper: ({ children }: PropsWithChildren) => (
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  ),
};
