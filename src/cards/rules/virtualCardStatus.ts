import type { IconName } from '@/platform/Ionicons';
import type { CardRequest } from '../data/cardRecords';

/** What the person can do next: the issuer's identity check, the terms, the help page, or a new application. */
type NextStep = 'check' | 'terms' | 'help' | 'retry';

export interface StatusConfig {
  icon: IconName;
  iconColor: string;
  title: string;
  message: string;
  action?: NextStep;
}

export const ACTION_TEXTS: Record<NextStep, string> = {
  check: 'Complete Verification',
  terms: 'Continue',
  help: 'Contact Support',
  retry: 'Try Again',
};

/** Whether nothing has happened to an application between two answers; true also when neither has one. */
export const isSameState = (one?: CardRequest | null, other?: CardRequest | null) =>
  one?.id === other?.id && one?.status === other?.status;

/** Whether the issuer's check is still to be done: the link to it is there, whatever the state is called. */
export const hasCheckAhead = ({ status, card_account }: CardRequest) =>
  status === 'needs_verification' || Boolean(card_account?.completion_link);

const NO_TERMS_AT = ['needs_verification', 'active', 'rejected', 'canceled', 'error'];

/**
 * Whether an applicant who comes back from the issuer's check was let through. Nobody knows how long the link to it
 * stays after that.
 */
export const isLetThrough = ({ status = '' }: CardRequest) => !NO_TERMS_AT.includes(status);

/** Whether the check is known to be done, so that only the terms are left. */
export const hasPassedCheck = (request: CardRequest) => !hasCheckAhead(request) && isLetThrough(request);

/** Told of an application that has passed the check and lacks the terms, whatever the issuer calls its state. */
export const APPROVED: StatusConfig = {
  icon: 'checkmark-circle',
  iconColor: '#047857',
  title: "You're approved",
  message: 'Accept the terms to get your card.',
  action: 'terms',
};

/** What a screen tells of an application; `hasCheck` when the issuer's identity check can be opened. */
export const getStatusConfig = (status: string | undefined, hasCheck: boolean): StatusConfig => {
  const check = hasCheck ? 'check' : undefined;
  switch (status) {
    case 'needs_verification':
      return {
        icon: 'alert-circle',
        iconColor: '#F59E0B',
        title: 'Verification Required',
        message:
          'Your application has been submitted successfully. Please complete your identity verification (KYC) to activate your virtual card.',
        action: check,
      };
    case 'pending':
      return {
        icon: 'time-outline',
        iconColor: '#3B82F6',
        title: 'Application Pending',
        message: hasCheck
          ? 'Your virtual card application is being processed. Please complete your identity verification to activate your card.'
          : "Your virtual card application is being processed. This usually takes about 10 minutes. We'll notify you once it's ready.",
        action: check,
      };
    case 'active':
      return {
        icon: 'checkmark-circle',
        iconColor: '#10B981',
        title: 'Card Active',
        message:
          'Your virtual card is active and ready to use! You can now load funds and start making transactions.',
      };
    case 'rejected':
      return {
        icon: 'close-circle',
        iconColor: '#EF4444',
        title: 'Application Denied',
        message:
          'Unfortunately, your virtual card application was not approved. Please contact support for more information.',
        action: 'help',
      };
    case 'canceled':
      return {
        icon: 'ban',
        iconColor: '#6B7280',
        title: 'Application Canceled',
        message: 'Your virtual card application has been canceled. You can apply again if you wish.',
      };
    case 'error':
      return {
        icon: 'warning',
        iconColor: '#EF4444',
        title: 'Submission Error',
        message: 'There was an error submitting your request. Please try submitting your application again.',
        action: check ?? 'retry',
      };
    default:
      return {
        icon: 'help-circle',
        iconColor: '#6B7280',
        title: 'Unknown Status',
        message: "We're unable to determine your application status. Please contact support.",
        action: 'help',
      };
  }
};
