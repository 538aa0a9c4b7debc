import { File } from 'expo-file-system';
import type { LocalFile } from './filePicker';

/** Android's network layer adds the boundary to this header by itself. */
export const multipartHeaders: Record<string, string> = { 'Content-Type': 'multipart/form-data' };

/**
 * A file as both ways of sending take it: `XMLHttpRequest` looks for its address, `fetch` calls `bytes`. This
 * is a method of the class, not of each object, because `XMLHttpRequest` cannot hand functions over.
 */
class FilePart {
  constructor(
    readonly uri: string,
    readonly name: string,
    readonly type: string,
  ) {}

  bytes() {
    return new File(this.uri).bytes();
  }
}

/** Puts a file of this device into a form, under its name and type. */
export const appendFile = async (form: FormData, field: string, { uri, name, contentType }: LocalFile) => {
  form.append(field, new FilePart(uri, name, contentType) as unknown as Blob);
};
