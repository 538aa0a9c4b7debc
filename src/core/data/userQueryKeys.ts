type UserId = number | null;

const verification = (id: UserId = null) => ['user', id, 'verification'] as const;
const kyc = (id: UserId = null) => [...verification(), id, 'kyc'] as const;

/** The cache keys of the user's records. The details of identity checks lie under no user's `verification`. */
export const userQueryKeys = {
  all: ['user'] as const,
  info: () => ['user', 'info'] as const,
  profile: (id: UserId = null) => ['user', id, 'profile'] as const,
  verification,
  kyc,
  kycStatus: (id: UserId = null) => [...kyc(), id, 'status'] as const,
  kycChannel: (id: UserId = null) => [...kyc(), id, 'channel'] as const,
};
