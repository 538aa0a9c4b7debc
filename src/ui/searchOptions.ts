/** An option of a list to choose from. */
export type DropdownOption = string | { label: string; value: unknown };

export const labelOf = (option: DropdownOption) => (typeof option === 'string' ? option : option.label);

/** The options whose shown text holds the search text, in any case; all of them while it is blank. */
export const searchOptions = <Option extends DropdownOption>(options: Option[], search: string): Option[] => {
  if (search.trim() === '') return options;
  const wanted = search.toLowerCase();
  return options.filter((option) => labelOf(option).toLowerCase().includes(wanted));
};
