/** Tells why somebody cannot create offers yet, with a button that helps. */
export interface GateNotice {
  title: string;
  message: string;
  way?: { text: string; to: 'Verification' | 'BrokerForm' };
}

const NOT_VERIFIED: GateNotice = {
  title: 'Your account is not verified',
  message: 'Please verify your account and try again',
  way: { text: 'Get Verified', to: 'Verification' },
};

const NOTICES: Partial<Record<string, GateNotice>> = {
  not_a_broker: {
    title: 'You are not a Broker',
    message: 'To create offers, you need to be a registered broker.',
    way: { text: 'Become a Broker', to: 'BrokerForm' },
  },
  pending: {
    title: 'Your request to become a broker is currently pending',
    message: 'Your request is under review. Please check back within the next 24 - 72 hours for updates.',
  },
  rejected: {
    title: 'Your request to become a broker is currently rejected',
    message:
      'Unfortunately, your broker request has been rejected. You may contact support for more information.',
  },
  deactivated: {
    title: 'Your request to become a broker is currently deactivated',
    message:
      'Your broker status has been deactivated. Please contact support if you believe this is an error.',
  },
};

/**
 * The notice that keeps a person from creating offers. When the broker status is unknown, there is none: the
 * back end decides later.
 */
export const brokerGate = (isVerified: boolean, status: string | undefined): GateNotice | undefined =>
  isVerified ? NOTICES[status ?? ''] : NOT_VERIFIED;
