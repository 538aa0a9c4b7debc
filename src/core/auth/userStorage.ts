import { plainStore } from '@/platform/plainStore';
import { readUser, type User } from './session';

const USER = 'user_data';

/** The one writer of the signed-in user on this device. */
export class UserStorage {
  static async saveUser(user: User): Promise<void> {
    await plainStore.set(USER, JSON.stringify(user));
  }

  static async getUser(): Promise<User | null> {
    const stored = await plainStore.get(USER);
    if (!stored) return null;
    try {
      return readUser(JSON.parse(stored));
    } catch {
      return null;
    }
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
