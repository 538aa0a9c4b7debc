/** Going back from these would leave a home or a form by accident. */
export const NO_SWIPE_BACK: ReadonlySet<string> = new Set<keyof ReactNavigation.RootParamList>([
  'Splash',
  'TwoFactor',
  'AgenticPaymentInterstitial',
  'AgentTabs',
  'BottomNavigator',
  'StoreRegistrationForm',
]);
