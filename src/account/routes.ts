/*
 * Lists the screens of the account area twice: once as types, with the parameters that each route
 * takes, and once as a table from route name to component. The same names key both lists, so a new
 * screen needs an entry in each. The table holds functions that return a component, not the
 * components themselves. Route names and component names differ in several places, so look a
 * screen up here before renaming or linking to it.
 */
import type { AuthTokens, User } from '@/core/auth/session';
import type { RouteTable } from '@/core/navigation/types';
import { SignInScreen } from './screens/SignInScreen';
import { Splash } from './screens/Splash';
import { TFactorAuth } from './screens/TFactorAuth';
import { Account } from './screens/Account';
import { ConfirmEmailScreen } from './screens/ConfirmEmailScreen';
import { Forgot } from './screens/Forgot';
import { ForgotPasswordScreen } from './screens/ForgotPasswordScreen';
import { Partnership } from './screens/Partnership';
import { Privacy } from './screens/Privacy';
import { Settings } from './screens/Settings';
import { SignUpForm } from './screens/SignUpForm';
import { Support } from './screens/Support';
import { Terms } from './screens/Terms';
import { TwoFactorHome } from './screens/TwoFactorHome';
import { TwoFactorSetup } from './screens/TwoFactorSetup';
import { UnlockAccountScreen } from './screens/UnlockAccountScreen';
import { WebVerification } from './screens/WebVerification';
import { KYCForm } from './screens/KYCForm';
import { KYCScreen } from './screens/KYCScreen';
import { KYCStepTracker } from './screens/KYCStepTracker';
import { Verification } from './screens/Verification';

/** What sign-in hands to the two-factor step. */
export interface TwoFactorChallenge {
  email: string;
  tokens: AuthTokens;
  userData: User;
}

/**
 * Where a type ends in undefined, the screen may be opened with no parameters at all and has to
 * allow for that.
 */
export type AccountRouteParams = {
  Splash: undefined;
  /** Set by the screen itself, once somebody types there or signs in by fingerprint. */
  Login: { isInUse: true } | undefined;
  Register: undefined;
  /**
   * Two things can be absent, the parameters and the token within them, so a reader needs
   * something like `params?.resetToken`.
   */
  Forgot: { resetToken?: string } | undefined;
  ConfirmEmail: undefined;
  Terms: undefined;
  Privacy: undefined;
  TwoFactor: TwoFactorChallenge | undefined;
  ResendVerificationInstructions: undefined;
  UnlockAccount: { unlockToken?: string } | undefined;
  Verification: { IsVerified?: boolean } | undefined;
  WebVerification: undefined;
  AccountVerification: { IsVerified?: boolean } | undefined;
  Settings: undefined;
  TwoFactorHome: undefined;
  SetupOTP: undefined;
  Support: undefined;
  More: undefined;
  Partnership: undefined;
  KYCScreen: { externalUserId?: string } | undefined;
  KYCForm: undefined;
};

export const accountScreens: RouteTable<AccountRouteParams> = {
  Splash: () => Splash,
  Login: () => SignInScreen,
  Register: () => SignUpForm,
  Forgot: () => ForgotPasswordScreen,
  ConfirmEmail: () => ConfirmEmailScreen,
  Terms: () => Terms,
  Privacy: () => Privacy,
  TwoFactor: () => TFactorAuth,
  // The component named Forgot belongs to this route, while the route named Forgot opens
  // ForgotPasswordScreen.
  ResendVerificationInstructions: () => Forgot,
  UnlockAccount: () => UnlockAccountScreen,
  Verification: () => Verification,
  WebVerification: () => WebVerification,
  // Takes the same parameters as Verification but opens another component; the types would not
  // notice if the two were swapped.
  AccountVerification: () => KYCStepTracker,
  Settings: () => Settings,
  TwoFactorHome: () => TwoFactorHome,
  SetupOTP: () => TwoFactorSetup,
  Support: () => Support,
  More: () => Account,
  Partnership: () => Partnership,
  KYCScreen: () => KYCScreen,
  KYCForm: () => KYCForm,
};
