/*
 * Shows one currency's rate against the dollar, with its change, its extremes and a chart over a
 * chosen range. Currency, range, side and figures belong to `rates`; the only state here is the
 * index of the touched bar. The chart reports that index, and the large figure and its caption
 * then switch from the current rate to that bar. Changing currency, range or side goes through
 * `choose`, which first drops the index, because it has a meaning only within the bars it was
 * taken from.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Chips } from '@/agent/core/components/Chips';
import { Flag } from '@/agent/core/components/Flag';
import { TabSwitch } from '@/agent/core/components/TabSwitch';
import { useTexts } from '@/agent/core/components/texts';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { currencyName } from '@/agent/core/rules/currencyNames';
import { hp, wp } from '@/core/theme/size';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { LargeSum } from '@/ui/LargeSum';
import type { FxSide, useFxRates } from '../../hooks/useFxRates';
import { formatRate, fxPointLabel, FX_RANGES } from '../../rules/fxChart';
import { flagOf } from './FxConverter';
import { RateChart } from './RateChart';

interface RateCardProps {
  rates: ReturnType<typeof useFxRates>;
  onPickCurrency: () => void;
}

/**
 * The key of a range is both the text on its chip and its value, and the pill shows it too, so
 * renaming a key changes what people read.
 */
const RANGES = FX_RANGES.map(({ key }) => ({ label: key, value: key }));
const SIDES: [FxSide, string][] = [
  ['buy', 'Buy'],
  ['sell', 'Sell'],
];

/**
 * The whole row is one button. The dollar stands first whichever side is chosen, since buying and
 * selling differ in the rate and not in the pair.
 */
const Pair = ({ currency, onPress }: { currency: string; onPress: () => void }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <TouchableOpacity role="button" aria-label="Change currency" style={styles.pair} onPress={onPress}>
      <Flag iso2="US" />
      <Ionicons name="arrow-forward" size={hp(1.8)} color={colors.textMuted} />
      <Flag iso2={flagOf(currency)} />
      <View style={styles.names}>
        <Text style={texts.strong}>{`USD / ${currency}`}</Text>
        <Text numberOfLines={1} style={texts.note}>
          {currencyName(currency)}
        </Text>
      </View>
      <Ionicons name="chevron-down" size={hp(2.2)} color={colors.textMuted} />
    </TouchableOpacity>
  );
};

/** The rate at which a dollar is bought or sold, now and over a range of time. */
export const RateCard = ({ rates, onPickCurrency }: RateCardProps) => {
  const { currency, rangeKey, side, bars, stats } = rates;
  // An index into `bars`, or undefined while no point is being looked at.
  const [touched, touch] = useState<number>();
  const styles = useStyles(createStyles);
  const shared = useTransferStyles();
  const texts = useTexts();
  // An index beyond the end of `bars` gives undefined as well, and the card then falls back to the
  // current rate.
  const point = touched === undefined ? undefined : bars[touched];
  // The touched bar comes first, then the current rate. If neither is known the card shows a dash.
  const rate = point?.close ?? stats?.current;
  // The figures of a range keep their room while another range is read, or the buttons would move under the
  // finger.
  const hasRoom = stats !== undefined || rates.isLoading;
  // An unchanged rate does not count as fallen: it gets the rising icon and a plus sign, as in
  // '+0.00%'. Missing figures are treated the same way, though the pill is then transparent.
  const hasFallen = stats !== undefined && stats.change < 0;
  // The pill and the chart line share this colour, so the two cannot disagree about the direction.
  const tone = hasFallen ? STATUS_COLORS.failed : STATUS_COLORS.success;
  // Returns a handler and does not run the change itself, which is why the chips and tabs below
  // call the result at once. Without the reset, index 40 of a long range would pick an unrelated
  // bar of the next range, or none if that had only 30 bars.
  const choose = (change: () => void) => () => {
    touch(undefined);
    change();
  };
  // While figures are awaited, the pill and the extremes are transparent and hidden from screen
  // readers, and a single space stands in for their text so that the line keeps its height. If
  // reading ends without figures, both disappear.
  return (
    <View style={[shared.card, styles.card]}>
      <Pair currency={currency} onPress={choose(onPickCurrency)} />
      <LargeSum
        text={rate === undefined ? '-' : formatRate(rate)}
        size={hp(4)}
        width={wp(80)}
        style={styles.rate}
      />
      <Text style={texts.note}>
        {point
          ? fxPointLabel(point.time, rangeKey)
          : `${side === 'buy' ? 'Buy' : 'Sell'} rate · 1 USD in ${currency}`}
      </Text>
      {hasRoom ? (
        <View
          aria-hidden={!stats}
          style={[styles.pill, hasFallen && styles.fallenPill, !stats && styles.awaited]}
        >
          <Ionicons name={hasFallen ? 'trending-down' : 'trending-up'} size={hp(1.9)} color={tone} />
          <Text style={[texts.smallLink, { color: tone }]}>
            {stats ? `${hasFallen ? '' : '+'}${stats.percent.toFixed(2)}% · ${rangeKey}` : ' '}
          </Text>
        </View>
      ) : null}
      <View style={styles.controls}>
        <Chips options={RANGES} value={rangeKey} onChange={(key) => choose(() => rates.setRangeKey(key))()} />
        <TabSwitch tabs={SIDES} value={side} onChange={(key) => choose(() => rates.setSide(key))()} />
      </View>
      <RateChart
        bars={bars}
        rangeKey={rangeKey}
        color={tone}
        isLoading={rates.isLoading}
        hasFailed={rates.hasFailed}
        onRetry={() => void rates.refetch()}
        touched={touched}
        onTouch={touch}
      />
      {hasRoom ? (
        <View aria-hidden={!stats} style={[styles.extremes, !stats && styles.awaited]}>
          {(['Low', 'High'] as const).map((label) => (
            <Text key={label} style={texts.note}>
              {`${label} `}
              <Text style={styles.extreme}>
                {stats ? formatRate(label === 'Low' ? stats.low : stats.high) : ' '}
              </Text>
            </Text>
          ))}
        </View>
      ) : null}
    </View>
  );
};

/**
 * `fallenPill` and `awaited` are listed after the base style where they are used, so they win over
 * it. `awaited` works through opacity because a transparent element still takes up its space.
 */
const createStyles = themed(({ colors }) => ({
  card: { paddingHorizontal: wp(4), paddingVertical: hp(1.4) },
  pair: { flexDirection: 'row', alignItems: 'center', gap: wp(2), minHeight: 48 },
  names: { flex: 1, marginLeft: wp(1) },
  rate: { marginTop: hp(1) },
  pill: {
    flexDirection: 'row',
    alignSelf: 'flex-start',
    alignItems: 'center',
    gap: wp(1.2),
    marginTop: hp(1),
    paddingHorizontal: wp(2.5),
    paddingVertical: hp(0.5),
    borderRadius: 999,
    backgroundColor: colors.successLight,
  },
  fallenPill: { backgroundColor: colors.errorLight },
  awaited: { opacity: 0 },
  controls: { gap: hp(1), marginTop: hp(1.5) },
  extremes: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: wp(3),
    marginTop: hp(1),
  },
  extreme: { color: colors.text, fontWeight: '700' },
}));
