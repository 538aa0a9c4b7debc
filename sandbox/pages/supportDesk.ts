/*
 * Lists the people in support with the messages of their latest conversation and a form to answer
 * each of them. The form posts back here, where the e-mail address finds the person and either a
 * button's action or the typed message goes to `actAsSupport`.
 */
import { Hono } from 'hono';
import { personByEmail } from '../state/people';
import { actAsSupport, peopleInSupport, supportDeskOf, type SupportAction } from '../state/support';
import { escapeHtml, page } from './html';

/**
 * The name is both the button's value and the key by which the POST handler finds the action.
 */
const ACTIONS: [name: string, label: string, action: SupportAction][] = [
  ['join', 'Join as Maya', { agentName: 'Maya' }],
  ['type', 'Type', { agentTyping: true }],
  ['email', 'Hand over to e-mail', { handler: 'EMAIL' }],
  ['close', 'Close', { handler: 'CLOSED' }],
];

/**
 * The address must belong to a known person with at least one conversation, since neither is
 * checked here; the first conversation counts as the latest.
 */
const describe = (email: string) => {
  const [latest] = supportDeskOf(personByEmail(email)!).conversations;
  const lines = latest!.messages.map(
    ({ sender, message }) => `<p><small>${escapeHtml(sender)}</small><br>${escapeHtml(message)}</p>`,
  );
  const buttons = ACTIONS.map(([name, label]) => `<button name="action" value="${name}">${label}</button>`);
  return `<article><b>${escapeHtml(email)}</b> (${latest!.handler})${lines.join('')}
<form method="post"><input type="hidden" name="email" value="${escapeHtml(email)}">
<p><input name="message" placeholder="Answer" autofocus> <button>Send</button></p>${buttons.join(' ')}</form></article>`;
};

/** The page on which a developer answers as the support team. */
export const supportDesk = new Hono();

supportDesk.get('/', (c) => {
  const list = peopleInSupport().map(({ email }) => describe(email));
  return c.html(page('Support desk', list.join('') || '<p>Nobody has written yet.</p>'));
});

supportDesk.post('/', async (c) => {
  const { email, message, action } = await c.req.parseBody<Record<string, string>>();
  const person = personByEmail(email ?? '');
  // The Send button has no name, so no action arrives with it and the message is sent instead. It
  // is also the form's first button, which makes it the one that the Enter key presses.
  const known = ACTIONS.find(([name]) => name === action)?.[2];
  if (person) actAsSupport(person, known ?? { agentName: 'Maya', message });
  return c.redirect('/support-desk');
});
