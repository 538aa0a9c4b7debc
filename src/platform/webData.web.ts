/** In a browser the pages of other sites keep their data with the browser. */
export const webData = { forget: async () => undefined };
