/** A phone hears the keys of a keyboard in text fields only. */
export const onKeyPress = (_listener: (key: string) => void) => () => undefined;
