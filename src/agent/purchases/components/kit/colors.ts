/*
 * Holds a fixed palette and a hook for the theme's primary colour. The palette is a plain
 * constant, so stylesheets can read it at module load, while the brand colour is known only during
 * rendering.
 */
import { useTheme } from '@/core/theme/ThemeContext';

/** The colours of buying an agent, beside the brand's own. */
export const CK = {
  accent: '#F59A3C',
  onAccent: '#2B1B0A',
  accentTint: '#FFF4E6',
  accentBorder: '#F8D9B4',
  accentTintIcon: '#FFF0DF',
  accentText: '#9A4A0B',
  accentBody: '#8A4209',

  brandTint: '#EEEBFA',
  brandTintSoft: '#F4F2FC',

  bg: '#F6F5FB',
  border: '#E8E6F2',
  rowDivider: '#EEECF5',
  field: '#F3F1FA',
  unselected: '#FBFAFE',
  scrim: 'rgba(24,20,48,0.5)',

  text: '#1F2340',
  textMuted: '#5E6278',
  textSubtle: '#6B6F86',

  track: '#DEDBEC',
  disabledBg: '#E4E1F0',
  disabledText: '#6B6790',

  success: '#17663A',
  successBg: '#E7F5EC',
  successBorder: '#1E8A4C',
  warning: '#8A4209',
  warningBg: '#FFF0DF',
  warningBorder: '#C2570C',
} as const;

/**
 * Follows the rules of hooks: call it unconditionally, before any early return.
 */
export const useBrand = () => useTheme().colors.primary;
