import type { User } from '@/core/auth/session';

type Names = Partial<Pick<User, 'first_name' | 'last_name' | 'username'>> | null | undefined;

/** The letters of an avatar on the home screen. */
export const homeInitials = (user: Names) =>
  [user?.first_name, user?.last_name]
    .map((name) => name?.[0] ?? '')
    .join('')
    .toUpperCase() || '?';

export const displayName = (user: Names) => [user?.first_name, user?.last_name].filter(Boolean).join(' ');

/** The letters of the profile's avatar, from the first two words of the name. */
export const profileInitials = (user: Names) =>
  (displayName(user) || user?.username || '?')
    .split(' ')
    .map((piece) => piece[0] ?? '')
    .join('')
    .slice(0, 2)
    .toUpperCase();
