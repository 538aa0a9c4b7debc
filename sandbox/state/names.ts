const FIRST = [
  ...['Amina', 'Tomas', 'Lerato', 'Liam', 'Mei', 'Noor', 'Esi', 'Pablo', 'Ines', 'Jonas'],
  ...['Zola', 'Hugo', 'Leila', 'Marek', 'Sanna', 'Diego', 'Abena', 'Rohan', 'Clara', 'Idris'],
];
const LAST = [
  ...['Yusuf', 'Silva', 'Ndlovu', 'Byrne', 'Tanaka', 'Haddad', 'Owusu', 'Ortega', 'Duarte', 'Keller'],
  ...['Mokoena', 'Marin', 'Farouk', 'Novak', 'Lind', 'Reyes', 'Osei', 'Mehta', 'Weiss'],
];

/** One name for each number. The lists differ in length, so that none comes back before number 380. */
export const nameAt = (place: number) => `${FIRST[place % FIRST.length]} ${LAST[place % LAST.length]}`;

/** The e-mail address of somebody who is known by name only. */
export const addressOfName = (name: string) => `${name.toLowerCase().replaceAll(' ', '.')}@example.com`;
