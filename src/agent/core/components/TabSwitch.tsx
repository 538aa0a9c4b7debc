/*
 * Draws a row of equally wide tabs and marks the one whose key equals the given value. It keeps no
 * state of its own: a tap only reports a key, and the mark moves once the parent passes that key
 * back as the value.
 */
import { Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface TabSwitchProps<Key> {
  /**
   * Drawn from left to right in this order. The keys must differ, as they also serve as React
   * keys.
   */
  tabs: readonly (readonly [key: Key, label: string])[];
  /**
   * A value that matches no key leaves every tab unmarked.
   */
  value: Key;
  /**
   * Also called for a tap on the tab that is already chosen.
   */
  onChange: (key: Key) => void;
  style?: StyleProp<ViewStyle>;
}

/** Changes between two sides of the same thing. */
export const TabSwitch = <Key extends string>({ tabs, value, onChange, style }: TabSwitchProps<Key>) => {
  const styles = useStyles(createStyles);
  return (
    <View role="tablist" style={[styles.tabs, style]}>
      {tabs.map(([key, label]) => (
        <TouchableOpacity
          key={key}
          role="tab"
          aria-selected={key === value}
          style={[styles.tab, key === value && styles.chosen]}
          onPress={() => onChange(key)}
        >
          <Text style={[styles.text, key === value && styles.chosenText]}>{label}</Text>
        </TouchableOpacity>
      ))}
    </View>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  tabs: {
    flexDirection: 'row',
    gap: wp(1),
    padding: 4,
    borderRadius: 14,
    backgroundColor: colors.surfaceAlt,
  },
  tab: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: wp(1),
    borderRadius: 11,
  },
  chosen: { backgroundColor: colors.surface },
  text: {
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    fontWeight: '600',
    textAlign: 'center',
  },
  chosenText: { color: colors.text, fontWeight: '700' },
}));
