import { randomBytes } from 'node:crypto';
import type { Person } from './person';

const LIFETIME_S = 14 * 24 * 60 * 60;

interface Session {
  person: Person;
  accessToken: string;
  client: string;
  uid: string;
  expiry: number;
}

const sessions = new Map<string, Session>();

const secret = () => randomBytes(16).toString('base64url');
const nowInSeconds = () => Math.floor(Date.now() / 1000);

export const openSession = (person: Person): Session => {
  const session = {
    person,
    accessToken: secret(),
    client: secret(),
    uid: person.email,
    expiry: nowInSeconds() + Number(person.given.session_seconds ?? LIFETIME_S),
  };
  sessions.set(session.accessToken, session);
  return session;
};

interface SessionHeaders {
  accessToken?: string;
  client?: string;
  uid?: string;
}

/** The person behind the three session headers, when they belong together and are still good. */
export const personOfSession = ({ accessToken, client, uid }: SessionHeaders): Person | undefined => {
  const session = sessions.get(accessToken ?? '');
  const isGood =
    session && session.client === client && session.uid === uid && session.expiry >= nowInSeconds();
  return isGood ? session.person : undefined;
};

/** The person of a session by its token alone, which is all that the live socket sends. */
export const personOfToken = (accessToken: string): Person | undefined => {
  const session = sessions.get(accessToken);
  return session && session.expiry >= nowInSeconds() ? session.person : undefined;
};

export const closeSession = (accessToken: string) => sessions.delete(accessToken);

export const closeSessionsOf = (person: Person) => {
  for (const [key, session] of sessions) if (session.person === person) sessions.delete(key);
};
