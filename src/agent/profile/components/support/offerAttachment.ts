import { showAlert } from '@/platform/alerts';
import type { Attachments } from '../../hooks/useAttachments';

/** Asks which kind of file to attach. */
export const offerAttachment = ({ pickImages, pickDocuments }: Attachments) =>
  showAlert('Attach a file', 'PDF, JPEG, or PNG, up to 10 MB.', [
    { text: 'Photo', onPress: () => void pickImages() },
    { text: 'Document', onPress: () => void pickDocuments() },
    { text: 'Cancel', style: 'cancel' },
  ]);
