import { Hono } from 'hono';
import { unlockAccount } from '../state/mailedTokens';
import { page } from './html';

/** The page behind the link of the e-mail to a locked account. */
export const accountUnlock = new Hono();

accountUnlock.get('/', (c) =>
  c.html(
    unlockAccount(c.req.query('token'))
      ? page(
          'Unlocked',
          '<article><p>Your account is unlocked. You can sign in to the app again.</p></article>',
        )
      : page('Not unlocked', '<article><p>This link is not valid.</p></article>'),
  ),
);
