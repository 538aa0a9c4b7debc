import { haptics } from '@/platform/haptics';

/** The short vibration that confirms a choice. */
export const tapFeedback = () => haptics.selection();
