export const MAX_FILES = 3;
export const MAX_FILE_BYTES = 10 * 1024 * 1024;
export const ALLOWED_TYPES = ['application/pdf', 'image/jpeg', 'image/png'];

const TYPE_OF_EXTENSION: Record<string, string> = {
  pdf: 'application/pdf',
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
};

/** The file's type as the picker gave it, or else by its name; empty when neither tells. */
export const contentTypeOf = (name: string, mimeType?: string): string => {
  const given = mimeType?.toLowerCase();
  if (given) return given === 'image/jpg' ? 'image/jpeg' : given;
  return TYPE_OF_EXTENSION[name.split('.').at(-1)!.toLowerCase()] ?? '';
};

/** Why a file cannot be attached. A file of unknown size is let through. */
export const fileError = (contentType: string, size: number | null): string | null => {
  if (!ALLOWED_TYPES.includes(contentType)) return 'File type not allowed. Use PDF, JPEG, or PNG.';
  return size !== null && size > MAX_FILE_BYTES ? 'File is too large. Max 10 MB.' : null;
};
