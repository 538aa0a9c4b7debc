/** The fields that a person is made with. Each belongs to the file that reads it. */
export type Given = Record<string, unknown>;

export interface Person {
  id: number;
  email: string;
  password: string;
  firstName: string;
  lastName: string;
  username: string;
  isConfirmed: boolean;
  isLocked: boolean;
  isBlocked: boolean;
  failedSignIns: number;
  referralCode: string;
  given: Given;
}

/**
 * Makes a function that gives a subject's own data on a person. They are created when it is first asked for,
 * from the fields that the person was made with.
 */
export const shareOfPerson = <Share>(create: (person: Person, given: Given) => Share) => {
  const shares = new WeakMap<Person, Share>();
  return (person: Person): Share => {
    let share = shares.get(person);
    if (share === undefined) {
      share = create(person, person.given);
      shares.set(person, share);
    }
    return share;
  };
};
