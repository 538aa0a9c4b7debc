type Open = (name: string, params?: object) => void;

declare global {
  var openRoute: Open | undefined;
  var currentRoutes: (() => string[]) | undefined;
}

/** Lets a developer, or a journey, start in the middle: `openRoute('AgentSend')`. */
export const offerRoutes = (open: Open, listRoutes: () => string[]) => {
  globalThis.openRoute = open;
  globalThis.currentRoutes = listRoutes;
};
