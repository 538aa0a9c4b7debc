/*
 * Offers a list of options in a panel that slides up, with a search box if the caller gives a
 * placeholder for one. PickerSheet sets up the panel and its height and passes everything but the
 * visibility on to PickerList. That holds the search text, filters the options by it and draws the
 * rows. Choosing a row reports its key and then asks to close; the parent owns both the selection
 * and the visibility, so nothing changes until it passes new props.
 */
import { useState, type ReactElement, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hp, panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TextField } from '@/platform/TextField';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ChoiceList } from '@/ui/ChoiceList';
import { SlideUpPanel } from '@/ui/SlideUpPanel';
import { useTexts } from '../texts';
import { StatusBadge } from '../StatusBadge';
import { searchPicker, type PickerText } from './searchPicker';

/**
 * The key identifies an option in the list and is what a choice reports, so it must be unique
 * among the options.
 */
export interface PickerOption extends PickerText {
  /**
   * "primary" gives the badge the tone "info"; any other value, or none, gives "neutral". It has
   * no effect without a badge text.
   */
  badgeTone?: string;
  /**
   * The row stays in the list, faded, and takes no taps.
   */
  disabled?: boolean;
  /** Drawn before the texts, such as a coin or a flag. */
  leading?: ReactNode;
}

interface PickerSheetProps {
  visible: boolean;
  title: string;
  options: PickerOption[];
  /**
   * With no key, or one that is not among the options, no row is ticked and the index handed to
   * the list is -1.
   */
  selectedKey?: string;
  onSelect: (key: string) => void;
  /**
   * Called after a choice as well as when the panel itself asks to close, so it does not tell that
   * nothing was chosen.
   */
  onClose: () => void;
  /** The text in the empty search box; without it there is no search. */
  searchPlaceholder?: string;
  /** Stands in the list while there are no options at all, because they have not been read. */
  emptyState?: ReactElement;
}

/**
 * The visibility is left out because only the panel needs it.
 */
type PickerListProps = Omit<PickerSheetProps, 'visible'>;

/** What the sheet holds. It lives as long as the sheet can be seen, and what was searched for with it. */
const PickerList = ({
  title,
  options,
  selectedKey,
  onSelect,
  onClose,
  searchPlaceholder,
  emptyState,
}: PickerListProps) => {
  // Without a search box nothing sets this, so the options are filtered by an empty text.
  const [search, setSearch] = useState('');
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // The bottom inset is added to the list's padding, so that the last row can be scrolled clear of
  // the screen's lower edge.
  const insets = useSafeAreaInsets();
  // The empty state depends on the options before filtering. With 0 options it is shown if the
  // caller gave one; with 12 options and a search that none of them meets, the list says "No
  // match." instead. Taps count as handled while the keyboard is open, so a row found by searching
  // is chosen with the first tap.
  return (
    <>
      <View style={styles.grab} />
      <Text role="heading" style={[texts.section, styles.title]}>
        {title}
      </Text>
      {searchPlaceholder ? (
        <View style={styles.search}>
          <Ionicons name="search" size={hp(2)} color={colors.textMuted} />
          <TextField
            aria-label={searchPlaceholder}
            placeholder={searchPlaceholder}
            placeholderTextColor={colors.lightGray}
            autoCorrect={false}
            style={styles.searchText}
            value={search}
            onChangeText={setSearch}
          />
        </View>
      ) : null}
      <ChoiceList
        search={search}
        chosen={options.findIndex(({ key }) => key === selectedKey)}
        data={searchPicker(options, search)}
        contentContainerStyle={{ paddingBottom: insets.bottom + hp(2) }}
        keyExtractor={({ key }) => key}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={
          emptyState && options.length === 0 ? (
            emptyState
          ) : (
            <Text style={[texts.lead, styles.empty]}>No match.</Text>
          )
        }
        renderItem={({ item }) => {
          // Compared by key and not by object, so the tick survives when the parent builds its
          // options anew.
          const isSelected = item.key === selectedKey;
          return (
            <TouchableOpacity
              role="option"
              aria-selected={isSelected}
              aria-disabled={item.disabled ?? false}
              disabled={item.disabled}
              style={[styles.row, item.disabled && styles.disabled]}
              onPress={() => {
                // The choice is reported before the closing, so the parent's handler for closing
                // runs when it has already been told the key. Tapping the row that is already
                // selected does both as well.
                onSelect(item.key);
                onClose();
              }}
            >
              {item.leading ? <View style={styles.leading}>{item.leading}</View> : null}
              <View style={styles.texts}>
                <Text style={texts.item}>{item.title}</Text>
                {item.subtitle ? <Text style={texts.note}>{item.subtitle}</Text> : null}
              </View>
              {isSelected ? <Ionicons name="checkmark" size={hp(2.4)} color={colors.primary} /> : null}
              {item.badge ? (
                <StatusBadge label={item.badge} tone={item.badgeTone === 'primary' ? 'info' : 'neutral'} />
              ) : null}
            </TouchableOpacity>
          );
        }}
      />
    </>
  );
};

/** A sheet to choose one of several things from. */
export const PickerSheet = ({ visible, ...list }: PickerSheetProps) => {
  // The style for searching comes second because it has to override the lower maximum height of
  // the plain sheet.
  const styles = useStyles(createStyles);
  return (
    <SlideUpPanel
      isOpen={visible}
      title={list.title}
      onClose={list.onClose}
      style={[styles.sheet, list.searchPlaceholder ? styles.searchable : null]}
    >
      <PickerList {...list} />
    </SlideUpPanel>
  );
};

/**
 * A plain sheet grows with its rows up to its maximum. A searchable one has a fixed height, so
 * that it does not shrink and jump while typing narrows the list.
 */
const createStyles = themed(({ colors, typography }) => ({
  sheet: {
    maxHeight: panelHeight(70),
    paddingTop: hp(1.2),
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: colors.surface,
  },
  searchable: { height: panelHeight(80), maxHeight: panelHeight(80) },
  grab: {
    alignSelf: 'center',
    width: 40,
    height: 4,
    borderRadius: 2,
    backgroundColor: colors.border,
  },
  title: { marginVertical: hp(1.5), paddingHorizontal: wp(5) },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: wp(5),
    marginBottom: hp(1),
    paddingHorizontal: wp(3.5),
    borderRadius: 14,
    backgroundColor: colors.surfaceAlt,
  },
  searchText: { flex: 1, height: 46, marginLeft: wp(2), color: colors.text, fontSize: typography.sizes.md },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    minHeight: 56,
    paddingHorizontal: wp(5),
    paddingVertical: hp(1),
  },
  disabled: { opacity: 0.35 },
  // Icons of several sizes are centred in the same width, so that the titles line up.
  leading: { minWidth: hp(3.6), alignItems: 'center' },
  texts: { flex: 1 },
  empty: { padding: hp(4), textAlign: 'center' },
}));
