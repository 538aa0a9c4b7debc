const PAGE_STYLES = `
  html, body, #root { height: 100%; overscroll-behavior: none; }
  * { -webkit-tap-highlight-color: transparent; }
  input, textarea, select { outline: none; }
`;

/** Set up once, before anything is drawn: a page that behaves like a phone's screen. */
export const install = () => {
  const style = document.createElement('style');
  style.textContent = PAGE_STYLES;
  document.head.append(style);
};
