/*
 * Lists mails as HTML, for one address if `to` is given and otherwise the latest ones of
 * everybody. Everything taken from a mail is escaped on its way into the markup.
 */
import { Hono } from 'hono';
import { authenticatorCode, secondFactorOf } from '../state/authenticator';
import { lastMails, mailsTo, type Mail } from '../state/mails';
import { personByEmail } from '../state/people';
import { escapeHtml, page } from './html';

const MOST_SHOWN = 20;

const describe = ({ to, subject, text, code, link, sentAt }: Mail) => `<article>
<small>${escapeHtml(to)} · ${escapeHtml(new Date(sentAt).toLocaleTimeString())}</small>
<p><b>${escapeHtml(subject)}</b></p><p>${escapeHtml(text)}</p>
${code ? `<p class="code">${escapeHtml(code)}</p>` : ''}
${link ? `<p><a href="${escapeHtml(link)}">Confirm</a></p>` : ''}</article>`;

/**
 * The code is worked out when the page is built, so a later one needs a reload. An address without
 * a person gives an empty string, and the list of mails stands alone.
 */
const describeAuthenticator = (address: string) => {
  const person = personByEmail(address);
  if (!person) return '';
  return `<article><p><b>Authenticator app</b></p>
<p class="code">${authenticatorCode(secondFactorOf(person).secret)}</p></article>`;
};

/** Shows all e-mails with their codes, and the codes of an authenticator app. */
export const mailbox = new Hono();

mailbox.get('/mailbox', (c) => {
  const to = c.req.query('to') ?? '';
  const mails = to ? mailsTo(to) : lastMails(MOST_SHOWN);
  const list = mails.map(describe).join('') || '<p>No mail yet.</p>';
  return c.html(page(to ? `Mail to ${to}` : 'Mailbox', describeAuthenticator(to) + list));
});
