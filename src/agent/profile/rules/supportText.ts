export interface TextRun {
  type: 'text' | 'bold' | 'link';
  text: string;
}

export type RichTextBlock = { type: 'paragraph'; inlines: TextRun[] } | { type: 'list'; items: TextRun[][] };

// An address in a text, without the punctuation and brackets of the sentence around it.
const LINK = /(https?:\/\/[^\s<>()]+[^\s<>().,;:!?'"])/;
const BOLD = /(\*\*[^*]+\*\*)/;
const LIST_MARKER = /^\s*(?:[-*•]|\d+[.)])\s+/;

/** `split` by a pattern with one group puts each match at an odd place. */
const isMatch = (place: number) => place % 2 === 1;

const linkify = (text: string, type: 'text' | 'bold'): TextRun[] =>
  text
    .split(LINK)
    .map((piece, place): TextRun => ({ type: isMatch(place) ? 'link' : type, text: piece }))
    .filter((run) => run.text !== '');

export const parseInline = (text: string): TextRun[] =>
  text
    .split(BOLD)
    .flatMap((piece, place) =>
      isMatch(place) ? linkify(piece.slice(2, -2), 'bold') : linkify(piece, 'text'),
    );

/** The paragraphs and lists of a text, by the marks that support uses. */
export const parseRichText = (text: string): RichTextBlock[] => {
  const blocks: RichTextBlock[] = [];
  let lines: string[] = [];
  const endParagraph = () => {
    if (lines.length > 0) blocks.push({ type: 'paragraph', inlines: parseInline(lines.join('\n')) });
    lines = [];
  };
  for (const line of text.split('\n')) {
    const marker = LIST_MARKER.exec(line)?.[0];
    if (marker !== undefined) {
      endParagraph();
      const item = parseInline(line.slice(marker.length));
      const last = blocks.at(-1);
      if (last?.type === 'list') last.items.push(item);
      else blocks.push({ type: 'list', items: [item] });
    } else if (line.trim()) {
      lines.push(line);
    } else {
      endParagraph();
    }
  }
  endParagraph();
  return blocks;
};
