/*
 * Keeps the signed-in user as JSON text in one entry of the plain store, and passes what it reads
 * back through readUser before anybody gets it.
 */
import { plainStore } from '@/platform/plainStore';
import { readUser, type User } from './session';
import { sessionEntry } from './sessionEntry';

const userEntry = sessionEntry(plainStore, 'user_data');

/** The one writer of the signed-in user on this device. */
export class UserStorage {
  static async saveUser(user: User): Promise<void> {
    await userEntry.set(JSON.stringify(user));
  }

  static async getUser(): Promise<User | null> {
    const stored = await userEntry.get();
    if (!stored) return null;
    try {
      return readUser(JSON.parse(stored));
    } catch {
      // A damaged entry counts as nobody signed in; the error does not reach the caller.
      return null;
    }
  }

  static async clearUser(): Promise<void> {
    await userEntry.remove();
  }
}

export const userStorage = {
  saveUser: UserStorage.saveUser,
  getUser: UserStorage.getUser,
  clearUser: UserStorage.clearUser,
};
