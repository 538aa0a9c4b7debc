/** The same entries in a random order. */
export const shuffled = <Entry>(entries: readonly Entry[]): Entry[] => {
  const left = [...entries];
  return entries.flatMap(() => left.splice(Math.floor(Math.random() * left.length), 1));
};
