/*
 * Keeps the sandbox's people in memory, by id, and finds them by e-mail address or username. The
 * fields a person was made with stay on the record, because other state is created from them
 * later.
 */
import type { Given, Person } from './person';

const people = new Map<number, Person>();
let lastId = 1000;

/**
 * A value that isn't a string gives way to the fallback, but an empty string is kept.
 */
const text = (value: unknown, fallback: string) => (typeof value === 'string' ? value : fallback);

export const addPerson = (given: Given = {}): Person => {
  // The first person gets id 1001.
  const id = ++lastId;
  const person: Person = {
    id,
    email: text(given.email, `person${id}@example.com`).toLowerCase(),
    password: text(given.password, `Secret-${id}!`),
    firstName: text(given.first_name, 'Ada'),
    lastName: text(given.last_name, 'Moreno'),
    username: text(given.username, `person${id}`),
    isConfirmed: given.confirmed !== false,
    isLocked: given.locked === true,
    isBlocked: given.blocked === true,
    failedSignIns: 0,
    referralCode: `QS${id}`,
    given,
  };
  people.set(id, person);
  return person;
};

export const removePerson = (person: Person) => people.delete(person.id);

export const allPeople = () => [...people.values()];
/**
 * Addresses are stored in lower case, so only the one searched for is converted.
 */
export const personByEmail = (email: string) =>
  allPeople().find((person) => person.email === email.trim().toLowerCase());
/** Finds a person by e-mail address or username. */
export const personByName = (name: string) =>
  personByEmail(name) ??
  allPeople().find((person) => person.username.toLowerCase() === name.trim().toLowerCase());
