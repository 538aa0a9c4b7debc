import type { AgentStoreInvoice } from '@/agent/stores/data/records';

/** A text with a question mark for each letter that the built-in fonts of PDF readers lack. */
const shown = (text: string) => text.replace(/[^\x20-\x7e\xa0-\xff]/g, '?').replace(/[\\()]/g, '\\$&');

const WIDEST = 80;

const lines = (text: string) => text.match(new RegExp(`.{1,${WIDEST}}(\\s|$)|\\S{${WIDEST}}`, 'g')) ?? [];

/** A PDF of the simplest kind: its objects, and a table of where each begins. */
const pdfOf = (objects: string[]) => {
  let file = '%PDF-1.4\n';
  const starts = objects.map((object, index) => {
    const start = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return start;
  });
  const table = starts.map((start) => `${String(start).padStart(10, '0')} 00000 n \n`).join('');
  const size = objects.length + 1;
  const end = `trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
  return new Uint8Array(Buffer.from(`${file}xref\n0 ${size}\n0000000000 65535 f \n${table}${end}`, 'latin1'));
};

/** A PDF of one page, with a title over lines of text. */
export const pagePdf = (title: string, rows: string[]) => {
  const text = [
    `BT /F1 22 Tf 60 770 Td (${shown(title)}) Tj`,
    '/F1 11 Tf 0 -40 Td 18 TL',
    ...rows.flatMap((row) => (row ? lines(row) : [row])).map((row) => `(${shown(row)}) Tj T*`),
    'ET',
  ].join('\n');
  return pdfOf([
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 5 0 R /Resources << /Font << /F1 4 0 R >> >> >>',
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
  ]);
};

export const invoicePdf = (invoice: AgentStoreInvoice, storeName: string) => {
  const {
    invoiceNumber,
    createdAt = '',
    amount,
    currency,
    note = '',
    buyerEmail,
    orderId,
    shortLink,
  } = invoice;
  const rows = [
    `Invoice ${invoiceNumber} of ${createdAt.slice(0, 10)}`,
    buyerEmail && `For ${buyerEmail}`,
    orderId && `Order ${orderId}`,
    '',
    note,
    '',
    `Total: ${amount} ${currency}`,
    `Pay at ${shortLink}`,
  ];
  return pagePdf(
    storeName,
    rows.filter((row) => row !== undefined),
  );
};
