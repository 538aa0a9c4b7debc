type Open = (name: string, params?: object) => void;

/** Only a browser can open a route from outside. */
export const offerRoutes = (_open: Open, _listRoutes: () => string[]) => undefined;
