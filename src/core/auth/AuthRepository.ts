import { WEB_APP_URL } from '@/core/config/appConfig';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { reported } from '@/core/errors/reported';
import { createLatestOnly } from '@/core/flow/latestOnly';
import { pause } from '@/core/flow/pause';
import { isUnreached } from '@/core/flow/pendingFailure';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { assertNotRefused, carriedOut } from '@/core/http/carriedOut';
import { logger } from '@/core/logging/logger';
import { AuthRoutes } from './authRoutes';
import { keepNewPassword } from './biometricLogin';
import { clearSession } from './clearSession';
import { readUser, sessionHeaders, type AuthTokens, type User } from './session';
import { tokenStorage } from './tokenStorage';
import { userStorage } from './userStorage';

export interface SignupForm {
  email: string;
  password: string;
  first_name: string;
  last_name: string;
  terms_of_service: boolean;
  referred_by_code?: string;
  receive_customer_emails?: number;
  confirm_success_url?: string;
}

const signupBody = (form: SignupForm) => ({
  email: form.email.trim().toLowerCase(),
  password: form.password,
  first_name: form.first_name.trim(),
  last_name: form.last_name.trim(),
  terms_of_service: form.terms_of_service,
  referred_by_code: form.referred_by_code?.trim() ?? '',
  receive_customer_emails: form.receive_customer_emails || 1,
  confirm_success_url: form.confirm_success_url || WEB_APP_URL,
});

const tokensFrom = (headers: Record<string, string>): AuthTokens => ({
  accessToken: headers['access-token'] ?? '',
  client: headers.client ?? '',
  uid: headers.uid ?? '',
  ...(headers.expiry && { expiry: parseInt(headers.expiry, 10) }),
  tokenType: headers['token-type'] ?? '',
});

/**
 * The error code of a sign-in that no longer counts: another sign-in, a sign-out, or the closing of its
 * screen came before its answer.
 */
export const SIGN_IN_DROPPED = 'SIGN_IN_DROPPED';

const dropped = () => new NormalizedError({ code: SIGN_IN_DROPPED, message: '' });

const always = () => true;

/** Nobody notices that a sign-in takes this much longer. */
const SIGN_OUT_LIMIT_MS = 500;

const CLOSE_AGAIN_MS = 10_000;

/** The account paths of the main back end, and the session that they leave on the device. */
export class AuthRepository {
  private readonly routes = AuthRoutes;
  private readonly signIns = createLatestOnly();
  /** The server's end of the last session. */
  private closing?: Promise<unknown>;
  /** Whether somebody has signed in since the last sign-out. */
  private signingIn?: Promise<boolean>;

  constructor(
    private readonly client: ApiClient = apiClientV2,
    private readonly tokens: typeof tokenStorage = tokenStorage,
    private readonly users: typeof userStorage = userStorage,
  ) {}

  async getStoredTokens(): Promise<AuthTokens | null> {
    try {
      return await this.tokens.getTokens();
    } catch (failure) {
      logger.error('Error retrieving stored tokens', failure);
      return null;
    }
  }

  async getStoredUser(): Promise<User | null> {
    try {
      return await this.users.getUser();
    } catch (failure) {
      logger.error('Error retrieving stored user', failure);
      return null;
    }
  }

  clearAuthData(): Promise<void> {
    return clearSession([this.tokens.clearTokens, this.users.clearUser, () => this.client.clearAuthTokens()]);
  }

  /** Only the latest sign-in leaves a session on the device, and only while it `isWanted`. */
  async login(email: string, password: string, isWanted = always): Promise<User> {
    if (!isWanted()) throw dropped();
    const isLatest = this.signIns.start();
    const signingIn = reported(
      'Failed to log in user',
      async () => {
        // The server keeps all sessions of a person in one record: a sign-out at the same moment could write
        // it without the new one.
        await Promise.race([this.closing, pause(SIGN_OUT_LIMIT_MS)]);
        if (!isLatest() || !isWanted()) throw dropped();
        const { data, headers, status } = await this.client.postWithMeta(this.routes.login, {
          email,
          password,
        });
        const user = readUser(data);
        const tokens = tokensFrom(headers);
        if (!user || !tokens.accessToken || !tokens.client || !tokens.uid) {
          assertNotRefused(data);
          throw new NormalizedError({ code: 'NO_SESSION', message: '', status });
        }
        if (!isLatest() || !isWanted()) {
          // Nobody will ever use the session that the server has just opened.
          this.closeSession(tokens);
          throw dropped();
        }
        logger.debug('Login successful', { status, userId: user.id, email: user.email });
        await this.tokens.saveTokens(tokens);
        await this.client.setAuthTokens(tokens);
        await this.users.saveUser(user);
        logger.info('User logged in successfully', { email });
        return user;
      },
      { email },
    );
    this.signingIn = signingIn.then(always, () => false);
    return signingIn;
  }

  async signup(form: SignupForm): Promise<true> {
    const body = signupBody(form);
    logger.debug('Initiating user signup', {
      email: body.email,
      firstName: body.first_name,
      lastName: body.last_name,
      hasReferralCode: Boolean(body.referred_by_code),
    });
    await reported('Failed to sign up user', () => carriedOut(this.client.post(this.routes.signup, body)), {
      email: form.email,
    });
    logger.info('User signup successful - confirmation email sent', { email: body.email });
    return true;
  }

  async confirmationRequest(email: string, redirect_url: string): Promise<void> {
    await reported(
      'Failed to send confirmation request',
      () => carriedOut(this.client.post(this.routes.confirmationRequest, { email, redirect_url })),
      { email },
    );
    logger.info('Confirmation request sent successfully', { email });
  }

  /** The server may answer with the page at `redirect_url`. */
  async confirmAccount(confirmation_token: string, redirect_url: string): Promise<unknown> {
    const answer = await reported('Failed to confirm account', async () => {
      const told = await this.client.get(this.routes.confirmAccount, {
        params: { confirmation_token, redirect_url },
        headers: { Accept: '*/*' },
      });
      assertNotRefused(told);
      return told;
    });
    logger.info('Account confirmed successfully', { redirectUrl: redirect_url });
    return answer;
  }

  /** The device forgets the session at once. The server hears of it afterwards, if it can be reached. */
  async signout(): Promise<true> {
    this.signIns.drop();
    this.signingIn = undefined;
    const tokens = await this.getStoredTokens();
    await this.clearAuthData();
    if (tokens) this.closeSession(tokens);
    logger.info('User signed out successfully');
    return true;
  }

  async resetPasswordRequest(email: string, redirect_url: string): Promise<unknown> {
    const answer = await reported(
      'Failed to request password reset',
      () => carriedOut(this.client.post(this.routes.resetPasswordRequest, { email, redirect_url })),
      { email },
    );
    logger.info('Password reset request sent', { email });
    return answer;
  }

  async resetPassword(
    reset_password_token: string,
    password: string,
    password_confirmation: string,
    email: string,
  ): Promise<unknown> {
    const body = { reset_password_token, password, password_confirmation };
    const answer = await reported(
      'Failed to reset password',
      () => carriedOut(this.client.put(this.routes.resetPassword, body)),
      { email },
    );
    await keepNewPassword(email, password);
    logger.info('Password reset successful', { email });
    return answer;
  }

  async unlockRequest(email: string): Promise<unknown> {
    const answer = await reported(
      'Failed to request account unlock',
      () => carriedOut(this.client.post(this.routes.unlockRequest, { email })),
      { email },
    );
    logger.info('Unlock request sent', { email });
    return answer;
  }

  async confirmUnlock(unlock_token: string): Promise<unknown> {
    const answer = await reported('Failed to confirm account unlock', () =>
      carriedOut(this.client.get(this.routes.confirmUnlock, { params: { unlock_token } })),
    );
    logger.info('Account unlock confirmed');
    return answer;
  }

  validateToken(): Promise<unknown> {
    return reported('Failed to validate token', async () => {
      const tokens = await this.tokens.getTokens();
      if (!tokens?.accessToken) throw new Error('No authentication tokens found');
      return carriedOut(this.client.get(this.routes.validateToken, { headers: sessionHeaders(tokens) }));
    });
  }

  /**
   * A full phone may still hold the session, so the server is told again until there is a connection: after a sign-in
   * only once, since each request keeps the new session open.
   */
  private closeSession(tokens: AuthTokens) {
    const close = async (isLast = false): Promise<void> => {
      try {
        await carriedOut(this.client.delete(this.routes.signout, { headers: sessionHeaders(tokens) }));
      } catch (failure) {
        if (isLast || !isUnreached(failure)) throw failure;
        await pause(CLOSE_AGAIN_MS);
        await close(await this.signingIn);
      }
    };
    this.closing = reported('Failed to sign out user', close).catch(() => undefined);
  }
}

export const authRepository = new AuthRepository();
