/** A phone keeps the cursor where it is when a text is written anew. */
export const changeInPlace = (_field: unknown, _change: (text: string) => string) => undefined;
