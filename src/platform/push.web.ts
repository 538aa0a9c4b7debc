/** No push service here: it behaves like a phone on which the user said no. */
export const push = {
  setPresentation: async (_isSignedIn: () => Promise<boolean>) => undefined,
  isAllowed: async () => false,
  askPermission: async () => false,
  getToken: async (): Promise<string | undefined> => undefined,
  unregister: async () => undefined,
  dismissAll: async () => undefined,
  listen: (_onReceived: (notification: unknown) => void, _onResponse: (response: unknown) => void) => () =>
    undefined,
};
