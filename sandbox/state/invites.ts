import type { EmailInvite, NewInvite } from '@/referrals/data/referralRecords';
import { sendMail } from './mails';
import { personByEmail } from './people';
import { shareOfPerson, type Person } from './person';

let lastId = 5000;

const ADDRESS = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

const writtenTime = (time = new Date().toISOString()) => `${time.slice(0, 16).replace('T', ' ')} UTC`;

/** The invites that a person has sent, newest first. `invites` of a person may set their start. */
const sentBy = shareOfPerson<EmailInvite[]>((_person, given) =>
  ((given.invites as EmailInvite[] | undefined) ?? []).map((invite) => ({
    id: ++lastId,
    ...invite,
    invited_at: writtenTime(invite.invited_at),
  })),
);

/** The invites of a person. Somebody who has signed up since then has accepted the invite. */
export const invitesOf = (person: Person): EmailInvite[] =>
  sentBy(person).map((invite) => ({
    ...invite,
    status: invite.status ?? (personByEmail(invite.email ?? '') ? 'accepted' : 'pending'),
  }));

/** Mails an invite, or answers why it could not. */
export const sendInvite = (person: Person, given: Partial<NewInvite>): string | undefined => {
  const { name = '', email = '', message = '', include_referral_link = false } = given;
  if (!name.trim()) return "Name can't be blank";
  if (!ADDRESS.test(email)) return 'Email is invalid';
  if (personByEmail(email)) return `${email} already has an account`;
  sentBy(person).unshift({
    id: ++lastId,
    name,
    email,
    message,
    include_referral_link,
    invited_at: writtenTime(),
  });
  const sender = `${person.firstName} ${person.lastName}`;
  sendMail({
    to: email,
    subject: `${sender} invites you to QuimbelSarnix`,
    text: message || `${sender} would like you to join.`,
    link: `/web/users/sign_up/${include_referral_link ? `?ref=${person.referralCode}` : ''}`,
  });
  return undefined;
};
