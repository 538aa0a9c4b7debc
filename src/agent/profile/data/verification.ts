import { requestCheckToken } from '@/account/data/identityCheck';
import { ifAny } from '@/core/data/ifAny';
import { assertNoPage, isRow } from '@/core/data/read';
import type { KycDetails } from '@/core/data/userRecords';
import { UserRoutes } from '@/core/data/UserRepository';
import { reported } from '@/core/errors/reported';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { assertCarriedOut, assertNotRefused, carriedOut } from '@/core/http/carriedOut';
import { idIn, pickVerification, type VerificationSummary } from '../rules/verification';

/** The records of a person's identity check on both back ends, and the changes that the app reports. */
export class VerificationRepository {
  hasDetails(): Promise<boolean> {
    return reported('Failed to fetch KYC details', async () => {
      const answer = await carriedOut(ifAny(apiClientV2.get(UserRoutes.kycStatus), 404, 422));
      return isRow(answer) && idIn(answer.id) !== null;
    });
  }

  getVerification(): Promise<VerificationSummary | null> {
    return reported('Failed to fetch verification', async () => {
      const answer = await ifAny(apiClientV2.get(UserRoutes.getVerification), 404, 422);
      assertNoPage(answer);
      const verification = pickVerification(answer);
      // A check that failed says so in its `status`: this is no refusal.
      if (!verification?.externalUserId) assertNotRefused(answer);
      return verification;
    });
  }

  submitDetails(details: KycDetails): Promise<void> {
    const body = { kyc_user_detail: { ...details, idType: 'national_id' } };
    return reported('Failed to submit KYC details', async () =>
      assertCarriedOut(await apiClientV2.post(UserRoutes.updateKycForm, body)),
    );
  }

  /** The token for one visit to the company that checks identities. */
  getSdkToken(userId: string, externalUserId: string): Promise<string> {
    return reported('Failed to get Sumsub token', () => requestCheckToken(userId, externalUserId));
  }

  /** Tells that the documents were handed in and can be reviewed. */
  markSubmitted(externalUserId: string): Promise<void> {
    const body = { verification: { external_user_id: externalUserId } };
    return reported('Failed to record verification', async () =>
      assertCarriedOut(await apiClientV2.post('/v1/verifications.json', body)),
    );
  }
}

export const verificationRepository = new VerificationRepository();
