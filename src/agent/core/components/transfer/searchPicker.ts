export interface PickerText {
  key: string;
  title: string;
  subtitle?: string;
  badge?: string;
}

/** The options that hold the query in any of their texts, in the order given. */
export const searchPicker = <Option extends PickerText>(options: Option[], search: string): Option[] => {
  const query = search.trim().toLowerCase();
  if (!query) return options;
  return options.filter(({ title, subtitle, badge, key }) =>
    [title, subtitle, badge, key].some((text) => text?.toLowerCase().includes(query)),
  );
};
