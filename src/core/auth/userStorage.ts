import { plainStore } from '@/platform/plainStore';
import type { User } from './session';

const USER = 'user_data';

/** The one writer of the signed-in user on this device. */
export class UserStorage {
  static async saveUser(user: User): Promise<void> {
    await plainStore.set(USER, JSON.stringify(user));
  }

  static async getUser(): Promise<User | null> {
    const stored = await plainStore.get(USER);
    return stored ? (JSON.parse(stored) as User) : null;
  }

  static async clearUser(): Promise<void> {
    await plainStore.remove(USER);
  }
}

export const userStorage = {
  saveUser: UserStorage.saveUser,
  getUser: UserStorage.getUser,
  clearUser: UserStorage.clearUser,
};
