/** Android's network layer adds the boundary to this header by itself. */
export const multipartHeaders: Record<string, string> = { 'Content-Type': 'multipart/form-data' };
