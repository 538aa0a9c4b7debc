/*
 * Sends the changes to a user's password and second factor to the server. The public methods only
 * shape the request; each passes through run, which turns a refusal into a rejected promise,
 * reports failures under a fixed text and logs success.
 */
import { answered, record, requiredText } from '@/core/data/read';
import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { carriedOut } from '@/core/http/carriedOut';
import { logger } from '@/core/logging/logger';

/**
 * Switching the second factor on and off share one path and differ in the method, POST against
 * DELETE.
 */
export const SecurityRoutes = {
  updatePassword: '/v1/users/settings/update_password',
  enableTwoFactor: '/v1/two_factor',
  verifyTwoFactor: '/v1/two_factor/verify',
  disableTwoFactor: '/v1/two_factor',
} as const;

export interface PasswordChange {
  password: string;
  current_password: string;
  password_confirmation: string;
}

interface SetupKey {
  otp_secret: string;
}

const readSetupKey = record<SetupKey>({ otp_secret: requiredText });

/** The password and the second factor of the signed-in user. */
export class SecurityRepository {
  readonly routes = SecurityRoutes;

  constructor(readonly client: ApiClient = apiClientV2) {}

  /**
   * The parameter's name is also the key in the request body, through the shorthand, so renaming
   * it would change what is sent.
   */
  updatePassword(password_data: PasswordChange): Promise<unknown> {
    return this.run('Password updated successfully', 'Failed to update password', () =>
      this.client.patch(this.routes.updatePassword, { password_data }),
    );
  }

  /** Answers the key that the user adds to an authenticator app; each call makes a new one. */
  enableTwoFactor(): Promise<SetupKey> {
    // carriedOut is applied here already, before the key is read: a refusal then fails with the
    // server's words and not because otp_secret is missing.
    return this.run(
      'Two-factor authentication enabled',
      'Failed to enable two-factor authentication',
      async () =>
        answered(await carriedOut(this.client.post(this.routes.enableTwoFactor)), readSetupKey, 'otp_secret'),
    );
  }

  verifyTwoFactor(code: string): Promise<unknown> {
    return this.run('Two-factor OTP verified successfully', 'Failed to verify two-factor OTP', () =>
      this.client.post(this.routes.verifyTwoFactor, { two_fa: { code } }),
    );
  }

  disableTwoFactor(password: string): Promise<unknown> {
    // The password travels in the body of the DELETE, under data, and not in the address.
    return this.run('Two-factor authentication disabled', 'Failed to disable two-factor authentication', () =>
      this.client.delete(this.routes.disableTwoFactor, { data: { two_fa: { password } } }),
    );
  }

  /**
   * The request comes as a function so that it starts inside reported. The success line is reached
   * only when the answer has been accepted, and it logs the fixed text, never the answer, which
   * may hold a setup key.
   */
  private async run<Result>(
    success: string,
    failure: string,
    request: () => Promise<Result>,
  ): Promise<Result> {
    const answer = await reported(failure, () => carriedOut(request()));
    logger.info(success);
    return answer;
  }
}

export const securityRepository = new SecurityRepository();
