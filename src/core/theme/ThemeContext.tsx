import { createContext, useContext, type PropsWithChildren } from 'react';
import { StyleSheet, type ImageStyle, type TextStyle, type ViewStyle } from 'react-native';
import { theme, type Theme } from './theme';

export const ThemeContext = createContext<Theme>(theme);

export const ThemeProvider = ({ children }: PropsWithChildren) => (
  <ThemeContext.Provider value={theme}>{children}</ThemeContext.Provider>
);

export const useTheme = (): Theme => useContext(ThemeContext) ?? theme;

type Sheet = Record<string, ViewStyle | TextStyle | ImageStyle>;
type StyleFactory<Styles> = (theme: Theme) => Styles;

/** Styles that are made of the theme: it lets the compiler take 'row' for a direction and not for any text. */
export const themed = <Styles extends Sheet>(
  // The second half only guides the inference; the first keeps each style's own type.
  factory: (theme: Theme) => Styles & StyleSheet.NamedStyles<any>,
): StyleFactory<Styles> => factory;

const sheets = new WeakMap<StyleFactory<unknown>, { theme: Theme; sheet: unknown }>();

/** The style sheet of a `themed` factory, made once for all that use it. Define the factory outside the component. */
export const useStyles = <Styles extends Sheet>(factory: StyleFactory<Styles>): Styles => {
  const current = useTheme();
  const known = sheets.get(factory);
  if (known?.theme === current) return known.sheet as Styles;
  const sheet = StyleSheet.create(factory(current));
  sheets.set(factory, { theme: current, sheet });
  return sheet;
};
