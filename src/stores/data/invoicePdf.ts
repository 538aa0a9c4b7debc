import { confirmSession, rememberSession } from '@/core/auth/confirmSession';
import { sessionHeaders } from '@/core/auth/session';
import { TokenStorage } from '@/core/auth/tokenStorage';
import { API_URL } from '@/core/config/appConfig';
import type { Id } from '@/core/data/read';
import { fetchBytes } from '@/core/http/fetchBytes';
import type { LocalFile } from '@/platform/filePicker';
import { forgetDocuments, keepDocument } from '@/platform/files';
import { StoreRoutes } from './storeRoutes';

const PDF = 'application/pdf';
const START_OF_NAME = 'invoice-';
/** The mark of a PDF stands somewhere in these first bytes. */
const HEAD = 1024;

const isPdf = (bytes: Uint8Array) => String.fromCharCode(...bytes.subarray(0, HEAD)).includes('%PDF-');

/** Fetches the PDF of an invoice, and keeps it on the device. */
export const downloadInvoicePdf = async (storeId: Id, id: Id): Promise<LocalFile> => {
  const session = sessionHeaders(await TokenStorage.getTokens());
  const isStillHeld = await rememberSession();
  const url = API_URL + StoreRoutes.downloadStoreInvoice(storeId, id);
  const { status, bytes } = await fetchBytes(url, { Accept: PDF, ...session });
  const isSignedIn = 'access-token' in session;
  if (status === 401 && isSignedIn) await confirmSession();
  if (status !== 200) throw new Error(`Server returned status code: ${status}`);
  if (!isPdf(bytes)) throw new Error('The server sent no PDF.');
  // A sign-out has removed all kept PDFs, so none may be kept after it.
  if (isSignedIn && !(await isStillHeld())) throw new Error('Please sign in again.');
  const name = `${START_OF_NAME}${String(id).replace(/[^\w-]/g, '-')}.pdf`;
  return { uri: await keepDocument({ name, contentType: PDF, bytes }), name, contentType: PDF };
};

/** Removes the kept PDFs, which name customers and what they paid. */
export const forgetInvoicePdfs = () => forgetDocuments(START_OF_NAME);
