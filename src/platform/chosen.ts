/** Marks the button of what is chosen, among several that stand for a choice each. */
export const chosenWhen = (isChosen: boolean): object => ({ 'aria-selected': isChosen });

/** Goes with a list of options. */
export const LIST_OF_OPTIONS: object = {};
