/** The account paths of the main back end. */
export const AuthRoutes = {
  signup: '/auth',
  login: '/auth/sign_in',
  confirmationRequest: '/auth/confirmation',
  confirmAccount: '/auth/confirmation',
  signout: '/auth/sign_out',
  resetPasswordRequest: '/auth/password',
  resetPassword: '/auth/reset_passwords',
  unlockRequest: '/auth/unlock',
  confirmUnlock: '/auth/unlock',
  validateToken: '/auth/validate_token',
} as const;

/** Paths that carry no automatic session headers and never end the session. */
export const isAuthEndpoint = (path: string) =>
  Object.values(AuthRoutes).some((route) => path.includes(route));
