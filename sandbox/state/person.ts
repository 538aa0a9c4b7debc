/** What a person is made with: fields of any subject, by name. */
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
 * A subject's own part of each person, made on the first question for it, so that subjects grow side by
 * side. What the person was made with may set its start.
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
