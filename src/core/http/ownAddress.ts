/** Links in answers can lead anywhere, and a session belongs to its own back end alone. */
export const isOwnAddress = (url: string, baseURL: string): boolean =>
  new URL(url, baseURL).origin === new URL(baseURL).origin;
