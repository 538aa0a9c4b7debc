import type { LocalFile } from './filePicker';

/** A browser writes the header of a form body, boundary included, only when nobody else has. */
export const multipartHeaders: Record<string, string> = {};

/** Puts a file of this device into a form, under its name and type. */
export const appendFile = async (form: FormData, field: string, { uri, name, contentType }: LocalFile) => {
  const content = await (await fetch(uri)).blob();
  form.append(field, new Blob([content], { type: contentType }), name);
};
