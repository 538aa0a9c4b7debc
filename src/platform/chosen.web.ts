/** Marks the button of what is chosen, among several that stand for a choice each: only options can be "selected". */
export const chosenWhen = (isChosen: boolean) => ({ 'aria-pressed': isChosen });

/** Goes with a list of options: elsewhere a browser tells neither them nor which is chosen. */
export const LIST_OF_OPTIONS = { role: 'listbox' };
