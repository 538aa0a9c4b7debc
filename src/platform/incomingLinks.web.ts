declare global {
  /** Hands the app a link on its own scheme, as the phone would. */
  var openLink: ((url: string) => void) | undefined;
}

const listeners = new Set<(url: string) => void>();

const tell = (url: string) => listeners.forEach((hear) => hear(url));

globalThis.openLink = tell;
// No page of a browser can open the app by its scheme: `public/open-link.html` passes the link on in its place.
new BroadcastChannel('incoming-links').onmessage = ({ data }) => tell(String(data));

export const onIncomingLink = (hear: (url: string) => void): (() => void) => {
  listeners.add(hear);
  return () => {
    listeners.delete(hear);
  };
};
