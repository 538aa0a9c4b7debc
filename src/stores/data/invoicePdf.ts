import { confirmSession } from '@/core/auth/confirmSession';
import { sessionHeaders } from '@/core/auth/session';
import { TokenStorage } from '@/core/auth/tokenStorage';
import { API_URL } from '@/core/config/appConfig';
import type { LocalFile } from '@/platform/filePicker';
import { keepDocument } from '@/platform/files';
import type { Id } from './storeRecords';
import { StoreRoutes } from './storeRoutes';

const PDF = 'application/pdf';
/** Readers look for its mark in the first bytes. */
const HEAD = 1024;

const isPdf = (bytes: Uint8Array) => String.fromCharCode(...bytes.subarray(0, HEAD)).includes('%PDF-');

/** Fetches the PDF of an invoice, and keeps it on the device. */
export const downloadInvoicePdf = async (storeId: Id, id: Id): Promise<LocalFile> => {
  const session = sessionHeaders(await TokenStorage.getTokens());
  const answer = await fetch(API_URL + StoreRoutes.downloadStoreInvoice(storeId, id), {
    headers: { Accept: PDF, ...session },
  });
  if (answer.status === 401 && 'access-token' in session) await confirmSession();
  if (answer.status !== 200) throw new Error(`Server returned status code: ${answer.status}`);
  const bytes = new Uint8Array(await answer.arrayBuffer());
  if (!isPdf(bytes)) throw new Error('The server sent no PDF.');
  const name = `invoice-${String(id).replace(/[^\w-]/g, '-')}.pdf`;
  return { uri: await keepDocument({ name, contentType: PDF, bytes }), name, contentType: PDF };
};
