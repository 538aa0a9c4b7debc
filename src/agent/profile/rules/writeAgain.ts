import { openAbove } from '@/core/navigation/navigationRef';
import type { AttachmentUpload } from '../hooks/useAttachments';

interface Unsent {
  message: string;
  files: AttachmentUpload[];
  /** Where support was to reply, if that was asked. */
  email?: string;
}

/** The buttons for a message that did not reach support after its writer had left: one opens it once more. */
export const writeAgain = (screen: 'AgentSupportChat' | 'AgentSupportEmail', unsent: Unsent) => [
  { text: 'Open message', onPress: () => openAbove(screen, unsent) },
  { text: 'Discard' },
];
