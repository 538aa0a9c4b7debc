/*
 * Reads single design tokens by name and puts together small style objects from them. The key
 * types come from the theme itself, so an unknown name fails to compile.
 */
import type { TextStyle, ViewStyle } from 'react-native';
import { theme } from './theme';

type Style = ViewStyle & TextStyle;

export const getColor = (name: keyof typeof theme.colors) => theme.colors[name];
export const getFontSize = (name: keyof typeof theme.typography.sizes) => theme.typography.sizes[name];
/**
 * px holds a group of horizontal paddings and not a size, so it is left out here; getPaddingX
 * reads from it.
 */
export const getSpacing = (name: Exclude<keyof typeof theme.spacing, 'px'>) => theme.spacing[name];
export const getPaddingX = (name: keyof typeof theme.spacing.px) => theme.spacing.px[name];
export const getShadow = (name: keyof typeof theme.shadows) => theme.shadows[name];
export const getBorderRadius = (name: keyof typeof theme.borderRadius) => theme.borderRadius[name];

/** Later styles win on an equal key. */
export const combineStyles = (...styles: Style[]): Style => Object.assign({}, ...styles);

/**
 * The shadow keeps the theme's own colour, whatever border colour is passed.
 */
export const getFocusStyle = (borderColor: string = theme.colors.primary): Style => ({
  borderColor,
  backgroundColor: theme.colors.focusBg,
  ...theme.shadows.subtle,
});

export const getErrorStyle = (): Style => ({
  borderColor: theme.colors.error,
  backgroundColor: theme.colors.errorLight,
});

export const getDisabledStyle = (): Style => ({ opacity: 0.5, backgroundColor: theme.colors.disabledBg });
