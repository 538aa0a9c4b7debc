import type { AuthTokens, User } from '@/core/auth/session';
import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';
import { SignInScreen } from './screens/SignInScreen';
import { Splash } from './screens/Splash';
import { TFactorAuth } from './screens/TFactorAuth';

/** What sign-in hands to the two-factor step. */
export interface TwoFactorChallenge {
  email: string;
  tokens: AuthTokens;
  userData: User;
}

export type AccountRouteParams = {
  Splash: undefined;
  Login: undefined;
  Register: undefined;
  Forgot: undefined;
  ConfirmEmail: undefined;
  Terms: undefined;
  Privacy: undefined;
  TwoFactor: TwoFactorChallenge | undefined;
  ResendVerificationInstructions: undefined;
  UnlockAccount: undefined;
  Verification: undefined;
  WebVerification: undefined;
  AccountVerification: undefined;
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
  Register: () => UnbuiltScreen,
  Forgot: () => UnbuiltScreen,
  ConfirmEmail: () => UnbuiltScreen,
  Terms: () => UnbuiltScreen,
  Privacy: () => UnbuiltScreen,
  TwoFactor: () => TFactorAuth,
  ResendVerificationInstructions: () => UnbuiltScreen,
  UnlockAccount: () => UnbuiltScreen,
  Verification: () => UnbuiltScreen,
  WebVerification: () => UnbuiltScreen,
  AccountVerification: () => UnbuiltScreen,
  Settings: () => UnbuiltScreen,
  TwoFactorHome: () => UnbuiltScreen,
  SetupOTP: () => UnbuiltScreen,
  Support: () => UnbuiltScreen,
  More: () => UnbuiltScreen,
  Partnership: () => UnbuiltScreen,
  KYCScreen: () => UnbuiltScreen,
  KYCForm: () => UnbuiltScreen,
};
