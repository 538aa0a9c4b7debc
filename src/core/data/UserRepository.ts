/*
 * Reads and changes the signed-in person's account, settings, verification and identity details
 * through one API client. Each method sends one request inside reported, with a text for its
 * failure. The answer goes through carriedOut or ifAny, and the reading methods then hand it to a
 * reader that makes a typed record of it. Where a log line follows, it stands behind the awaited
 * request, so a rejected one skips it.
 */
import { readUser, type User } from '@/core/auth/session';
import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { carriedOut } from '@/core/http/carriedOut';
import { logger } from '@/core/logging/logger';
import { ifAny } from './ifAny';
import { answered, isRow, noAnswer } from './read';
import {
  readKycDetail,
  readProfile,
  verificationIn,
  type KycDetails,
  type KycUserDetail,
  type UserProfile,
  type VerificationRecord,
} from './userRecords';

/**
 * Several names share one path; the HTTP method tells reading from writing or deleting.
 */
export const UserRoutes = {
  getInfo: '/v1/users/me',
  getProfile: '/v1/users/settings',
  updateProfile: '/v1/users/settings',
  deleteAccount: '/v1/users/settings',
  getVerification: '/v1/verifications',
  kycStatus: '/v1/kyc_user_details',
  updateKycForm: '/v1/kyc_user_details',
  kycChannel: '/v1/verifications',
} as const;

/** The signed-in user's own records. */
export class UserRepository {
  private readonly routes = UserRoutes;

  constructor(private readonly client: ApiClient = apiClientV2) {}

  async getInfo(): Promise<User> {
    const user = await reported('Failed to fetch user info', async () => {
      const told = readUser(await carriedOut(this.client.get(this.routes.getInfo)));
      // An answer without a usable user becomes a failure here, so that callers get a User and not
      // null.
      if (!told) throw noAnswer();
      return told;
    });
    logger.debug('Retrieved user info', { userId: user.id });
    return user;
  }

  async getProfile(): Promise<UserProfile> {
    const profile = await reported('Failed to fetch user profile', async () =>
      answered(await carriedOut(this.client.get(this.routes.getProfile)), readProfile),
    );
    logger.debug('Retrieved user profile', { userId: profile.id });
    return profile;
  }

  async updateProfile(settings: Partial<UserProfile>): Promise<UserProfile> {
    const profile = await reported('Failed to update user profile', () =>
      carriedOut(this.client.put<UserProfile>(this.routes.updateProfile, { settings })),
    );
    logger.info('User profile updated successfully', { data: profile });
    return profile;
  }

  async deleteAccount(current_password: string): Promise<unknown> {
    // The password travels in the request body, under users, which the data option fills.
    const answer = await reported('Failed to delete account', () =>
      carriedOut(this.client.delete(this.routes.deleteAccount, { data: { users: { current_password } } })),
    );
    logger.info('Account deleted successfully');
    return answer;
  }

  async getVerification(): Promise<VerificationRecord> {
    // Both statuses, like an empty answer, reach verificationIn as undefined: having no
    // verification yet is no failure. A 500 still is one.
    const record = await reported('Failed to fetch verification status', async () =>
      verificationIn(await ifAny(this.client.get(this.routes.getVerification), 404, 422)),
    );
    logger.debug('Retrieved verification status', { status: record.status });
    return record;
  }

  async kycStatus(): Promise<KycUserDetail> {
    const details = await reported('Failed to fetch KYC status', async () => {
      // ifAny works inside carriedOut, which thus sees undefined rather than the 404 or 422. Of a
      // list the first row counts; a list without rows ends as {}, just as undefined does.
      const answer = await carriedOut(ifAny(this.client.get(this.routes.kycStatus), 404, 422));
      // Nothing is there before the details are handed in.
      return answered((Array.isArray(answer) ? answer.find(isRow) : answer) ?? {}, readKycDetail);
    });
    // The record holds a national id, so only its presence is told.
    logger.debug('KYC status', { id: details.id });
    return details;
  }

  updateKycForm(kyc_user_detail: KycDetails): Promise<KycUserDetail> {
    // Passes 'id' to answered, which kycStatus does not do: there the record may be empty.
    return reported('Failed to update KYC form', async () =>
      answered(
        await carriedOut(this.client.post(this.routes.updateKycForm, { kyc_user_detail })),
        readKycDetail,
        'id',
      ),
    );
  }

  /**
   * Sends the same request as getVerification, but leaves no log line.
   */
  kycChannel(): Promise<VerificationRecord> {
    return reported('Failed to fetch KYC channel', async () =>
      verificationIn(await ifAny(this.client.get(this.routes.kycChannel), 404, 422)),
    );
  }
}

export const userRepository = new UserRepository();
