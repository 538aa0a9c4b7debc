/**
 * Builds the HTML frame that the pages share, and escapes text that goes into it.
 */
const ESCAPES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

/**
 * Each character is replaced in a single pass, so the ampersand of a new `&lt;` is not escaped
 * again: `a<b & c` becomes `a&lt;b &amp; c`.
 */
export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (letter) => ESCAPES[letter]!);

const STYLES = `
  @font-face { font-family: Montserrat; src: url(/fonts/regular.ttf); }
  @font-face { font-family: Montserrat; font-weight: 600 900; src: url(/fonts/bold.ttf); }
  body { margin: 0; padding: 24px; font: 16px/1.5 Montserrat, system-ui, sans-serif; color: #1e293b; background: #f1f5f9; }
  main { max-width: 640px; margin: 0 auto; }
  h1 { font-size: 22px; color: #4c3f84; }
  article { margin: 12px 0; padding: 16px 20px; border-radius: 14px; background: #fff; overflow-wrap: anywhere; }
  article > :first-child { margin-top: 0; }
  article > :last-child { margin-bottom: 0; }
  .code { font: 600 24px ui-monospace, monospace; letter-spacing: 2px; }
  small { color: #64748b; }
  a { color: #4c3f84; }
`;

/**
 * The title is escaped here, but the body is put in as markup. Callers must run `escapeHtml` over
 * any outside text in it first, and must not escape the title themselves.
 */
export const page = (title: string, body: string) =>
  `<!doctype html><html lang="en"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escapeHtml(title)}</title><style>${STYLES}</style></head><body><main><h1>${escapeHtml(title)}</h1>${body}</main></body></html>`;
