/**
 * The sign-out that the person has asked for. From then on until the next sign-in, a request that is refused
 * for its old session reports nothing, and waits for this sign-out.
 */
export const leaving: { wantedEnd?: Promise<void> } = {};
