import { createContext, useContext, type PropsWithChildren } from 'react';
import { StyleSheet } from 'react-native';
import { theme, type Theme } from './theme';

export const ThemeContext = createContext<Theme>(theme);

export const ThemeProvider = ({ children }: PropsWithChildren) => (
  <ThemeContext.Provider value={theme}>{children}</ThemeContext.Provider>
);

export const useTheme = (): Theme => useContext(ThemeContext) ?? theme;

/** The style sheet that `factory` makes of the theme; define the factory once, outside the component. */
export const useStyles = <Styles extends StyleSheet.NamedStyles<Styles>>(
  factory: (theme: Theme) => Styles & StyleSheet.NamedStyles<Styles>,
): Styles => {
  const current = useTheme();
  return StyleSheet.create(factory(current));
};
