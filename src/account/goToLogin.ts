import type { AppNavigation } from '@/core/navigation/hooks';

/** Back to the sign-in beneath this screen. Without one it opens on top, so that nothing typed here is lost. */
export const goToLogin = (navigation: AppNavigation) =>
  navigation.navigate('Login', undefined, { pop: true });
