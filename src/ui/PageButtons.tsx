import { Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { chosenWhen } from '@/platform/chosen';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { pageWindow } from './pageWindow';

/** So narrow that seven buttons and two gaps share a line of the narrowest phone. */
const TARGET = { minWidth: 42, minHeight: 44 };
const DISC = 36;

interface PageButtonsProps {
  page: number;
  count: number;
  /** Whether the last page has a button also when it is far from the present one. */
  endsWithLast?: boolean;
  style?: StyleProp<ViewStyle>;
  onChange: (page: number) => void;
}

/** The pages around the present one, at the foot of a list that comes in pages. */
export const PageButtons = ({ page, count, endsWithLast, style, onChange }: PageButtonsProps) => {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.pages, style]}>
      {pageWindow(page, count, endsWithLast).map((target, place) =>
        target === undefined ? (
          <Text key={`gap ${place}`} aria-hidden style={styles.gap}>
            ...
          </Text>
        ) : (
          <TouchableOpacity
            key={target}
            role="button"
            aria-label={`Page ${target}`}
            {...chosenWhen(target === page)}
            style={styles.target}
            onPress={() => onChange(target)}
          >
            <View style={[styles.disc, target === page && styles.chosen]}>
              <Text style={[styles.number, target === page && styles.chosenNumber]}>{target}</Text>
            </View>
          </TouchableOpacity>
        ),
      )}
    </View>
  );
};

const createStyles = themed(({ colors, borderRadius }) => ({
  pages: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 10,
  },
  target: { ...TARGET, alignItems: 'center', justifyContent: 'center' },
  disc: {
    minWidth: DISC,
    minHeight: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderWidth: 1,
    borderColor: colors.primary,
    borderRadius: borderRadius.full,
  },
  chosen: { backgroundColor: colors.primary },
  number: { color: colors.primary, fontSize: 14, fontWeight: '600' },
  chosenNumber: { color: colors.textInverse },
  gap: { width: 14, color: colors.textMuted, fontSize: 15, textAlign: 'center' },
}));
