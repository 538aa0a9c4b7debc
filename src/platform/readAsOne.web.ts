/** A browser reads out all that stands in a group, after its name. */
export const readAsOne = (writer: string) => ({ role: 'group', 'aria-label': writer }) as const;
