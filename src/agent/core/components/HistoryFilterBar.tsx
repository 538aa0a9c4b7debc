/*
 * Shows three chips for type, token and period, each of which opens a picker sheet, and a "Clear"
 * button while a filter is set. The filter itself belongs to the parent: a choice is merged into
 * it and handed up through `onChange`, and the chips change when it comes back as a prop. Kept
 * here are only which sheet is open, whether any was ever opened, and the measurements that scroll
 * the chosen chip into view. The options of the type and token sheets are gathered from the
 * transactions.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useMemo, useRef, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { SkeletonBone } from '@/ui/SkeletonBone';
import type { AgentTransaction } from '../data/records/history';
import type { SymbolFor } from '../rules/history';
import {
  HISTORY_PERIODS,
  historyFilterOptions,
  isFiltered,
  NO_HISTORY_FILTER,
  type HistoryFilter,
} from '../rules/historyFilter';
import { TokenIcon } from './TokenIcon';
import { PickerSheet } from './transfer/PickerSheet';
import { useTexts } from './texts';

/**
 * Stands for "no filter" in the pickers, whose keys are strings, while the filter itself holds
 * null. It must differ from every real type and symbol. The period needs no such key, as it has
 * `'all'` among its own values.
 */
const ALL = '__all__';

interface HistoryFilterBarProps {
  filter: HistoryFilter;
  transactions: AgentTransaction[];
  symbolFor: SymbolFor;
  onChange: (filter: HistoryFilter) => void;
}

/**
 * The order must match that of the chips on screen, because `reveal` adds up widths from the left
 * in this order.
 */
const CHIPS = ['type', 'token', 'period'] as const;
type ChipName = (typeof CHIPS)[number];

/**
 * These two are used by the styles and by the sums in `reveal`. Spacing changed in only one of the
 * two places would make the scrolling miss its mark.
 */
const MARGIN = wp(5);
const GAP = wp(2);

/**
 * Keeps the chip that was chosen last in sight when it grows, or when "Clear" beside the row takes room from
 * it.
 */
const useChosenInSight = () => {
  const scroller = useRef<ScrollView>(null);
  // Measurements are refs, not state: they arrive during layout and only move the scroller, so
  // they need no new render.
  const room = useRef(0);
  const widths = useRef({ type: 0, token: 0, period: 0 });
  const chosen = useRef<ChipName>(undefined);
  // Does nothing until a chip has been chosen, so the first layout leaves the row at its start.
  const reveal = () => {
    if (!chosen.current) return;
    const upToChosen = CHIPS.slice(0, CHIPS.indexOf(chosen.current) + 1);
    // Finds the right edge of the chosen chip. Starting at `MARGIN - GAP` makes up for the one gap
    // too many that the loop adds. With a margin of 20, a gap of 8 and widths of 100 and 110, the
    // token chip ends at 12 + 108 + 118 = 238.
    const end = upToChosen.reduce((sum, name) => sum + widths.current[name] + GAP, MARGIN - GAP);
    // Brings that edge to one margin before the end of the visible row. For an edge at 238, a
    // margin of 20 and a row 200 wide, it scrolls to 58; in a row 300 wide the result is negative
    // and becomes 0.
    scroller.current?.scrollTo({ x: Math.max(0, end + MARGIN - room.current) });
  };
  return {
    scroller,
    // Runs again when "Clear" appears or goes, since that changes the width left for the row.
    measureRow: (width: number) => {
      room.current = width;
      reveal();
    },
    measureChip: (name: ChipName, width: number) => {
      widths.current[name] = width;
      reveal();
    },
    // Scrolls at once with the widths known so far. If the new text changes the chip's width,
    // `measureChip` corrects the position after layout.
    markChosen: (name: ChipName) => {
      chosen.current = name;
      reveal();
    },
  };
};

interface ChipProps {
  text: string;
  isActive: boolean;
  onPress: () => void;
  onWidth: (width: number) => void;
}

/**
 * Reports its width on each layout, because its text changes with the filter and `reveal` needs
 * the current figure.
 */
const Chip = ({ text, isActive, onPress, onWidth }: ChipProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <TouchableOpacity
      role="button"
      style={[styles.chip, isActive && styles.activeChip]}
      onPress={onPress}
      onLayout={({ nativeEvent }) => onWidth(nativeEvent.layout.width)}
    >
      <Text style={[styles.chipText, isActive && styles.activeText]}>{text}</Text>
      <Ionicons name="chevron-down" size={hp(1.8)} color={isActive ? colors.primary : colors.textMuted} />
    </TouchableOpacity>
  );
};

const Glyph = ({ name }: { name: IconName }) => {
  const { colors } = useTheme();
  return <Ionicons name={name} size={hp(2.6)} color={colors.primary} />;
};

/** Narrows the list of movements by kind, token and time. */
export const HistoryFilterBar = ({ filter, transactions, symbolFor, onChange }: HistoryFilterBarProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  // The fade beside "Clear" appends `00` to `hoverBg` to get a transparent form of the same
  // colour, so that colour has to be a six-digit hex value.
  const { colors } = useTheme();
  const [sheet, setSheet] = useState<ChipName>();
  // Goes to true at the first tap on any chip and never back. From then on the options are
  // gathered anew whenever the transactions or `symbolFor` change, so the parent should keep both
  // stable between renders.
  const [isUsed, setUsed] = useState(false);
  // Gathered from thousands of rows, so only once a list of options is opened.
  const { types, symbols } = useMemo(
    () => historyFilterOptions(isUsed ? transactions : [], symbolFor),
    [isUsed, transactions, symbolFor],
  );
  const { scroller, measureRow, measureChip, markChosen } = useChosenInSight();
  // Sets both states in one tap, so the sheet opens in the same render that gathers its options.
  const chip = (name: ChipName) => ({
    onPress: () => {
      setUsed(true);
      setSheet(name);
    },
    onWidth: (width: number) => measureChip(name, width),
  });
  // Marks the chip before the parent is told, so the layout that follows from the new filter
  // already knows which chip to reveal. It leaves `sheet` alone: only `close` clears that.
  const choose = (name: ChipName, part: Partial<HistoryFilter>) => {
    markChosen(name);
    onChange({ ...filter, ...part });
  };
  const close = () => setSheet(undefined);
  const all = (title: string) => ({ key: ALL, title, leading: <Glyph name="layers-outline" /> });
  const orNull = (key: string) => (key === ALL ? null : key);
  return (
    <>
      <View style={styles.bar}>
        <ScrollView
          ref={scroller}
          horizontal
          showsHorizontalScrollIndicator={false}
          style={styles.chips}
          contentContainerStyle={styles.content}
          onLayout={({ nativeEvent }) => measureRow(nativeEvent.layout.width)}
        >
          <Chip text={filter.type ?? 'All types'} isActive={Boolean(filter.type)} {...chip('type')} />
          <Chip text={filter.symbol ?? 'All tokens'} isActive={Boolean(filter.symbol)} {...chip('token')} />
          <Chip
            text={HISTORY_PERIODS.find(({ key }) => key === filter.period)?.label ?? 'All time'}
            isActive={filter.period !== 'all'}
            {...chip('period')}
          />
        </ScrollView>
        {isFiltered(filter) ? (
          <TouchableOpacity
            role="button"
            hitSlop={8}
            style={styles.clearButton}
            onPress={() => onChange(NO_HISTORY_FILTER)}
          >
            <LinearGradient
              colors={[`${colors.hoverBg}00`, colors.hoverBg]}
              start={{ x: 0, y: 0 }}
              end={{ x: 1, y: 0 }}
              style={styles.fade}
            />
            <Text style={texts.smallLink}>Clear</Text>
          </TouchableOpacity>
        ) : null}
      </View>
      <PickerSheet
        visible={sheet === 'type'}
        title="Type"
        selectedKey={filter.type ?? ALL}
        options={[
          all('All types'),
          ...types.map((type) => ({ key: type, title: type, leading: <Glyph name="swap-horizontal" /> })),
        ]}
        onSelect={(key) => choose('type', { type: orNull(key) })}
        onClose={close}
      />
      <PickerSheet
        visible={sheet === 'token'}
        title="Token"
        selectedKey={filter.symbol ?? ALL}
        options={[
          all('All tokens'),
          ...symbols.map((symbol) => ({
            key: symbol,
            title: symbol,
            leading: <TokenIcon symbol={symbol} size={hp(3.6)} />,
          })),
        ]}
        onSelect={(key) => choose('token', { symbol: orNull(key) })}
        onClose={close}
      />
      <PickerSheet
        visible={sheet === 'period'}
        title="Period"
        selectedKey={filter.period}
        options={HISTORY_PERIODS.map(({ key, label }) => ({
          key,
          title: label,
          leading: <Glyph name="calendar-outline" />,
        }))}
        onSelect={(key) => choose('period', { period: key as HistoryFilter['period'] })}
        onClose={close}
      />
    </>
  );
};

/**
 * Has one bone for each chip, with the same height and corner radius, in a plain view that carries
 * the styles of both the bar and its content.
 */
export const HistoryFilterBarSkeleton = () => {
  const styles = useStyles(createStyles);
  return (
    <View aria-hidden style={[styles.bar, styles.content]}>
      {Array.from({ length: 3 }, (_, place) => (
        <SkeletonBone key={place} width={wp(25)} height={44} borderRadius={22} />
      ))}
    </View>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  // A long list below would otherwise press the chips flat.
  bar: { flexDirection: 'row', flexShrink: 0, paddingBottom: hp(1.4) },
  chips: { flex: 1 },
  content: { alignItems: 'center', gap: GAP, paddingHorizontal: MARGIN },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: wp(3.5),
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: 22,
    backgroundColor: colors.surface,
  },
  activeChip: { borderColor: colors.primary, backgroundColor: colors.primaryLight },
  chipText: { marginRight: wp(1), color: colors.text, fontSize: typography.sizes.base, fontWeight: '600' },
  activeText: { color: colors.primary },
  // "Clear" stands beside the chips, not behind the last one: it stays in sight however long they are.
  clearButton: { minHeight: 44, justifyContent: 'center', paddingLeft: wp(3), paddingRight: wp(5) },
  // Fades the chips out at the end of their row.
  fade: { position: 'absolute', top: 0, bottom: 0, left: -MARGIN, width: MARGIN, pointerEvents: 'none' },
}));
