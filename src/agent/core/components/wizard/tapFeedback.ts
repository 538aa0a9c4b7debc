import { haptics } from '@/platform/haptics';

/** What a finger feels when it has chosen something. */
export const tapFeedback = () => haptics.selection();
