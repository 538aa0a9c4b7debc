import type { LocalFile, PickedFile } from '@/platform/filePicker';

const TYPES: Partial<Record<string, string>> = {
  png: 'image/png',
  webp: 'image/webp',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
};

/** The type of a picture by the end of its address. */
const typeOfAddress = (uri: string) => TYPES[/\.([a-z0-9]+)(?:\?|$)/i.exec(uri)?.[1]?.toLowerCase() ?? ''];

const ENDINGS: Partial<Record<string, string>> = { 'image/png': 'png', 'image/webp': 'webp' };

/** A picked picture as it is uploaded; its type is empty if it cannot be told. */
export const logoFile = ({ uri, name, mimeType }: PickedFile): LocalFile => {
  const contentType = mimeType?.toLowerCase() || (typeOfAddress(uri) ?? '');
  return { uri, name: name || `logo.${ENDINGS[contentType] ?? 'jpg'}`, contentType };
};
