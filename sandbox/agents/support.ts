/*
 * Answers the support chat, takes tickets and stores attachments. An attachment takes three steps:
 * the presign route announces a content type and returns a key, the client posts the file with
 * that key to the uploads app, and a chat message then names the key. The chat finds files again
 * by their position in the conversation's keys.
 */
import { Hono } from 'hono';
import type { SupportSendRequest, SupportTicket } from '@/agent/profile/data/supportRecords';
import { signedIn, type Signed } from '../session';
import {
  announceFile,
  findConversation,
  openTicket,
  readSupport,
  storedFile,
  storeFile,
  supportDeskOf,
  writeToSupport,
} from '../state/support';

/** The support service. The chat is for people who are signed in, tickets are for everybody. */
export const support = new Hono<Signed>();

support.post('/attachment-presign', async (c) => {
  const { contentType } = await c.req.json<{ contentType: string }>();
  const key = announceFile(contentType);
  return c.json({
    url: new URL('/uploads', c.req.url).href,
    fields: { key, 'Content-Type': contentType },
    key,
  });
});

support.post('/ticket', async (c) => {
  const ticket = await c.req.json<SupportTicket>();
  if (ticket.userEmail.endsWith('.invalid')) {
    const errors = [{ path: ['userEmail'], message: 'This address takes no mail.' }];
    return c.json({ message: 'The ticket could not be opened', errors }, 422);
  }
  return c.json({ ticket: { TicketId: openTicket(ticket) } });
});

// Hono applies this only to the routes registered below it, so the presign and ticket routes must
// stay above it to work without a session.
support.use(signedIn);

support.get('/chat', (c) => {
  const id = c.req.query('conversationId');
  // Without an id the answer is the whole list; with one it is a single conversation, and 'since'
  // is passed on to readSupport.
  if (!id) {
    const { conversations } = supportDeskOf(c.get('person'));
    return c.json({ conversations: conversations.map((conversation) => readSupport(conversation)) });
  }
  const conversation = findConversation(c.get('person'), id);
  return conversation
    ? c.json(readSupport(conversation, c.req.query('since')))
    : c.json({ message: 'No such conversation' }, 404);
});

support.post('/chat', async (c) => {
  const { conversationId, message, attachmentKeys = [] } = await c.req.json<SupportSendRequest>();
  const written = writeToSupport(c.get('person'), conversationId, message, attachmentKeys);
  return written
    ? c.json(written)
    : c.json({ message: 'We answer by email', replyToEmail: c.get('person').email }, 409);
});

support.post('/chat-typing', (c) => c.body(null, 204));

support.get('/chat-attachment', (c) => {
  // A missing or malformed index becomes NaN, which finds no key and ends in the 404. So does a
  // key that was announced but has no stored file yet.
  const key = findConversation(c.get('person'), c.req.query('conversationId'))?.keys[
    Number(c.req.query('index'))
  ];
  return key && storedFile(key)
    ? c.json({ url: new URL(`/uploads/${key}`, c.req.url).href })
    : c.json({ message: 'No such attachment' }, 404);
});

/** The storage to which attachments are uploaded. It reads a form only up to the file. */
export const uploads = new Hono();

uploads.post('/', async (c) => {
  const fields = [...(await c.req.formData())] as [string, FormDataEntryValue][];
  // The file must be the last field of the form. Taking it off first means that the key is sought
  // only among the fields before it.
  const [name, file] = fields.pop() ?? [];
  const key = fields.find(([field]) => field === 'key')?.[1];
  if (name !== 'file' || !(file instanceof File) || typeof key !== 'string') return c.text('Bad form', 403);
  const content = await file.arrayBuffer();
  // The result of storeFile is itself the HTTP status of the answer.
  return c.body(null, storeFile(key, { type: file.type, name: file.name, content }));
});

uploads.get('/support/:id', (c) => {
  const file = storedFile(`support/${c.req.param('id')}`);
  return file ? c.body(file.content, 200, { 'content-type': file.type }) : c.notFound();
});
