import type { LocalFile } from './filePicker';

interface FileContent {
  name: string;
  contentType: string;
  bytes: Uint8Array<ArrayBuffer>;
}

/** A browser keeps the file in the page's memory. */
export const keepFile = async ({ contentType, bytes }: FileContent): Promise<string> =>
  URL.createObjectURL(new Blob([bytes], { type: contentType }));

/** Kept files go with the page. */
export const forgetKeptFiles = () => undefined;

export const keepDocument = keepFile;

export const forgetDocuments = (_start: string) => undefined;

/** A browser has no other app to hand the file to: the person saves it. */
export const shareFile = async ({ uri, name }: LocalFile & { title?: string }): Promise<void> => {
  const link = document.createElement('a');
  link.href = uri;
  link.download = name;
  link.click();
};
