/*
 * Builds the settings list from titled panels and pressable rows. A row lays its title and value
 * side by side and lets the value wrap below when the two do not fit, which depends on the font
 * size the user has set.
 */
import type { ReactNode } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Chevron } from '@/ui/Chevron';
import { useSettingsStyles } from './useSettingsStyles';

/** A titled group of rows. */
export const SettingsSection = ({ title, children }: { title: string; children: ReactNode }) => {
  const styles = useSettingsStyles();
  return (
    <>
      <Text role="heading" style={styles.sectionTitle}>
        {title}
      </Text>
      <View style={styles.panel}>{children}</View>
    </>
  );
};

/** The room for the longest word of a title. */
const LEAST_TITLE = 108;

interface SettingsRowProps {
  icon: ReactNode;
  title: string;
  /**
   * When missing or empty, nothing is drawn for it and the spoken label is the title alone.
   */
  value?: string;
  color?: string;
  /**
   * Leaves out the line above the row, so that lines stand only between rows.
   */
  isFirst?: boolean;
  onPress: () => void;
}

/** A setting that can be changed, with its present value. */
export const SettingsRow = ({ icon, title, value, color, isFirst = false, onPress }: SettingsRowProps) => {
  const styles = useSettingsStyles();
  // Text grows with the system's font scale, so the room kept for the title grows too: at a scale
  // of 1.5 it is 162 instead of 108, and the value wraps sooner.
  const flexBasis = LEAST_TITLE * useWindowDimensions().fontScale;
  return (
    <TouchableOpacity
      role="button"
      aria-label={value ? `${title}, ${value}` : title}
      style={[styles.row, !isFirst && styles.line]}
      onPress={onPress}
    >
      {icon}
      <View style={styles.rowTexts}>
        <Text style={[styles.rowText, { flexBasis }, color ? { color } : null]}>{title}</Text>
        {value ? <Text style={styles.rowValue}>{value}</Text> : null}
      </View>
      <Chevron />
    </TouchableOpacity>
  );
};
