import type { AppNavigation } from '@/core/navigation/hooks';

/**
 * Goes back to the sign-in screen beneath this one. If there is none, it opens on top, so that this form
 * is still there for a person who comes back.
 */
export const goToLogin = (navigation: AppNavigation) =>
  navigation.navigate('Login', undefined, { pop: true });
