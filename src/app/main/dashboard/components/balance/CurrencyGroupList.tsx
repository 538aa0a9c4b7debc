/*
 * Lists currencies grouped by code, with a search field above them. The labels are grouped and
 * then narrowed by the search at each render; just the search text and the set of opened codes are
 * kept as state. A currency with one option is picked by pressing its row, while a shared one
 * opens first and is picked by country. Either way the full label goes out through onPick, and the
 * parent passes the choice back as value.
 */
import { useState } from 'react';
import { LayoutAnimation, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { chosenWhen } from '@/platform/chosen';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { TextField } from '@/platform/TextField';
import { ChoiceList } from '@/ui/ChoiceList';
import {
  flagOfCurrency,
  groupCurrencies,
  openedBySearch,
  searchGroups,
  type CurrencyGroup,
} from '../../rules/currencyGroups';

interface CurrencyGroupListProps {
  /**
   * Full labels, the same strings that value holds and onPick reports.
   */
  labels: string[];
  /** The chosen label. */
  value: string;
  onPick: (label: string) => void;
}

/** Currencies by their code; a currency that several countries share opens into a row for each country. */
export const CurrencyGroupList = ({ labels, value, onPick }: CurrencyGroupListProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const [search, setSearch] = useState('');
  // Codes of the opened groups. The set is typed as read-only because a change must go in as a new
  // set: React skips a state update that receives the same object.
  const [opened, setOpened] = useState<ReadonlySet<string>>(new Set());
  // Built from all the labels, whatever the search, so that handleSearch can start from the full
  // list again when the text gets shorter.
  const groups = groupCurrencies(labels);
  const found = searchGroups(groups, search);

  // Stores the text and also adjusts which groups are open, so that a search can affect the opened
  // rows along with the matches.
  const handleSearch = (text: string) => {
    setSearch(text);
    // Searches again with the new text instead of using found, which still belongs to the text of
    // the last render; setSearch takes effect at the next one.
    setOpened(openedBySearch(searchGroups(groups, text), text, opened));
  };

  // Opens a closed group or closes an open one, and leaves the others as they are, so several can
  // be open together.
  const toggle = (code: string) => {
    // Has to come before setOpened, as it animates the next layout change, here the country rows
    // appearing or going.
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    const next = new Set(opened);
    // Set.delete returns true if the code was there, so one call both tests and closes. With EUR
    // open, toggling EUR leaves an empty set; toggling USD instead finds nothing to delete and
    // gives EUR and USD.
    if (!next.delete(code)) next.add(code);
    setOpened(next);
  };

  // Compares full labels, not codes, so a group counts as chosen when any one of its countries is
  // the value. An empty value matches no group unless a label is empty too.
  const isChosen = ({ options }: CurrencyGroup) => options.some(({ fullLabel }) => fullLabel === value);

  // Draws the row of a currency and, when it is open, its countries below it. The whole block is
  // one item of the list, so the separators fall between currencies and not between countries.
  const renderGroup = (group: CurrencyGroup) => {
    const { code, label, options } = group;
    // Used when the group is not shared. The assertion at the press relies on a group having at
    // least one option.
    const [only] = options;
    // Decides what a press does: with one option it picks at once, with two or more it toggles.
    // The count, the chevron and aria-expanded also appear just for shared groups.
    const isShared = options.length > 1;
    // Both conditions are needed: a code in the opened set must not unfold a group that has a
    // single option.
    const isOpen = isShared && opened.has(code);
    const isMine = isChosen(group);
    return (
      <View>
        <Pressable
          role="button"
          aria-expanded={isShared ? isOpen : undefined}
          {...chosenWhen(isMine)}
          style={styles.group}
          onPress={() => (isShared ? toggle(code) : onPick(only!.fullLabel))}
        >
          <Text allowFontScaling={false} style={styles.flag}>
            {flagOfCurrency(code) ?? '¤'}
          </Text>
          <View style={styles.names}>
            <View style={styles.head}>
              <Text style={[styles.code, isMine && styles.chosen]}>{code}</Text>
              {isMine ? <Ionicons name="checkmark-circle" size={18} color={colors.primary} /> : null}
              {isShared ? <Text style={styles.count}>{`${options.length} Countries`}</Text> : null}
            </View>
            <Text style={styles.name}>{label}</Text>
          </View>
          {isShared ? (
            <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} color={colors.textMuted} />
          ) : null}
        </Pressable>
        {isOpen
          ? options.map((option) => (
              <Pressable
                key={option.fullLabel}
                role="button"
                style={styles.country}
                onPress={() => onPick(option.fullLabel)}
              >
                <Text style={styles.countryText}>{option.country || option.label}</Text>
              </Pressable>
            ))
          : null}
      </View>
    );
  };

  // The list gets the index of the chosen group among those found, which is -1 when the search
  // hides it or nothing is chosen. The opened set goes along as extraData because the rows depend
  // on it while the data does not contain it.
  return (
    <View style={styles.panel}>
      <Text role="heading" style={styles.title}>
        Select Currency
      </Text>
      <View style={styles.searchBox}>
        <Ionicons name="search" size={20} color={colors.secondary} />
        <TextField
          aria-label="Search"
          placeholder="Search"
          placeholderTextColor={colors.lightGray}
          autoCapitalize="none"
          autoCorrect={false}
          value={search}
          onChangeText={handleSearch}
          style={styles.searchText}
        />
      </View>
      <ChoiceList
        // Its rows are buttons, of which some open.
        role="group"
        data={found}
        chosen={found.findIndex(isChosen)}
        search={search}
        extraData={opened}
        keyExtractor={({ code }) => code}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.groups}
        ItemSeparatorComponent={() => <View style={styles.line} />}
        ListEmptyComponent={<Text style={styles.empty}>No results found</Text>}
        renderItem={({ item }) => renderGroup(item)}
      />
    </View>
  );
};

/**
 * The left margin of a country row repeats the measures of the row above it: the padding wp(5),
 * the flag's width of 32 and the gap wp(3.5). Change them together, or the countries no longer
 * line up with the currency's name.
 */
const createStyles = themed(({ colors, typography, spacing, borderRadius }) => ({
  panel: { flex: 1 },
  title: {
    paddingHorizontal: wp(5),
    paddingBottom: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
  },
  searchBox: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: wp(5),
    marginBottom: hp(1),
    paddingHorizontal: wp(3),
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  searchText: {
    flex: 1,
    height: 46,
    marginHorizontal: wp(2),
    color: colors.text,
    fontSize: typography.sizes.md,
  },
  groups: { paddingBottom: hp(3) },
  group: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3.5),
    minHeight: 60,
    paddingHorizontal: wp(5),
    paddingVertical: hp(1),
  },
  flag: { width: 32, fontSize: 24, textAlign: 'center' },
  names: { flex: 1 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  code: { color: colors.text, fontSize: typography.sizes.md, fontWeight: typography.weights.semibold },
  chosen: { color: colors.primary, fontWeight: typography.weights.bold },
  count: {
    overflow: 'hidden',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: borderRadius.md,
    backgroundColor: colors.primaryLight,
    color: colors.primary,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.semibold,
  },
  name: { marginTop: 2, color: colors.textMuted, fontSize: typography.sizes.sm },
  country: {
    minHeight: 48,
    justifyContent: 'center',
    marginLeft: wp(5) + 32 + wp(3.5),
    marginRight: wp(5),
    borderTopWidth: 1,
    borderTopColor: colors.divider,
  },
  countryText: { color: colors.text, fontSize: typography.sizes.base },
  line: { height: 1, marginHorizontal: wp(5), backgroundColor: colors.surfaceAlt },
  empty: {
    padding: hp(4),
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    textAlign: 'center',
  },
}));
