/** A browser writes the header of a form body, boundary included, only when nobody else has. */
export const multipartHeaders: Record<string, string> = {};
