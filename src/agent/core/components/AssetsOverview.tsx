/*
 * Draws the head of the assets screen: a coloured card with the total and its USDq split, and two
 * tiles on the number of tokens and the largest one. All figures come from one `useAgentAssets`
 * result that the parent passes in, along with the state of the eye button, so nothing is fetched
 * or remembered here. Hiding balances masks the total and the split, but not the tiles. The
 * skeleton rebuilds the same layout from the same styles, so a change to one needs the same change
 * in the other.
 */
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { BalanceEye } from '@/ui/BalanceEye';
import { CardButton } from '@/ui/CardButton';
import { ON_PRIMARY_TINT } from '@/ui/cardTokens';
import { HeroCard, HeroLine, HeroSum, HeroText } from '@/ui/HeroCard';
import { LargeSum, SUM_LINE } from '@/ui/LargeSum';
import { SkeletonBone, TextBone } from '@/ui/SkeletonBone';
import type { useAgentAssets } from '../data/hooks';
import { available, escrowed } from '../rules/escrow';
import { formatAmount, formatTotal, HIDDEN_BALANCE, SOME_UNREAD } from '../rules/formats';
import { usdValue } from '../rules/pegging';
import { useTabNavigation } from '../tabs';
import { useTexts } from './texts';
import { useCardStyle } from './cardStyle';

/**
 * Shared by the two smaller sums and their bones in the skeleton, which keeps both equally high.
 */
const HALF_SIZE = hp(1.9);

interface AssetsOverviewProps {
  assets: ReturnType<typeof useAgentAssets>;
  showBalance: boolean;
  onToggle: () => void;
}

/**
 * Shows the total, with a note where some balances could not be read, and the way to the Fund tab.
 * The split below appears only if there is a USDq holding.
 */
const BalanceCard = ({ assets, showBalance, onToggle }: AssetsOverviewProps) => {
  const navigation = useTabNavigation();
  const styles = useStyles(createStyles);
  const { usdq, lockedFunds } = assets;
  // A plain function that returns elements, not a component: it must not call hooks. A value may
  // be undefined, which is left to `formatAmount`.
  const half = (label: string, value: number | undefined) => (
    <View style={styles.half}>
      <HeroText>{label}</HeroText>
      <LargeSum
        text={showBalance ? formatAmount(value) : HIDDEN_BALANCE}
        size={HALF_SIZE}
        width={wp(37)}
        style={styles.halfValue}
      />
    </View>
  );
  return (
    <HeroCard>
      <HeroLine>
        <HeroText>Total balance</HeroText>
        <BalanceEye isShown={showBalance} onPress={onToggle} />
      </HeroLine>
      <HeroSum
        isApart
        sum={showBalance ? formatTotal(assets) : HIDDEN_BALANCE}
        note={assets.isPartial ? SOME_UNREAD : undefined}
      >
        <CardButton
          tone="glass"
          title="Fund"
          aria-label="Fund agent wallet"
          icon="add"
          onPress={() => navigation.navigate('AgentFundTab')}
        />
      </HeroSum>
      {usdq ? (
        <View style={styles.breakdown}>
          {half('USDq available', available(usdq, lockedFunds))}
          {half('In escrow', escrowed(usdq, lockedFunds))}
        </View>
      ) : null}
    </HeroCard>
  );
};

/**
 * Both texts under the label come ready-made. The value is held to one line, so a long symbol is
 * cut off instead of making the tile higher.
 */
const Tile = ({ label, value, line }: { label: string; value: string; line: string }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <View style={[useCardStyle(), styles.tile]}>
      <Text style={texts.small}>{label}</Text>
      <Text numberOfLines={1} style={styles.tileValue}>
        {value}
      </Text>
      <Text style={texts.small}>{line}</Text>
    </View>
  );
};

/** What the holdings are worth together, and how they are made up. */
export const AssetsOverview = (props: AssetsOverviewProps) => {
  const styles = useStyles(createStyles);
  const { ownedAssets, rates, totalUsd, isPartial } = props.assets;
  // Takes the first holding as the largest, so this relies on `ownedAssets` coming sorted by value
  // in dollars, highest first. It is undefined when the list is empty.
  const [largest] = ownedAssets;
  // Gives the second tile its lower line. A largest holding worth 250 in a total of 1000 reads
  // "25.0% of portfolio".
  const share = () => {
    if (!largest) return 'No holdings yet';
    // With balances unread, another token might be the largest and the total is too low, so no
    // share is given; the tile then shows a dash for the symbol too. The negated comparison also
    // catches a total of zero or `NaN`, which would otherwise end up in the percentage.
    if (isPartial || !(totalUsd > 0)) return 'Share unknown';
    return `${((usdValue(largest, rates) / totalUsd) * 100).toFixed(1)}% of portfolio`;
  };
  return (
    <>
      <BalanceCard {...props} />
      <View style={styles.tiles}>
        <Tile label="Total Stablecoins" value={String(ownedAssets.length)} line="Owned tokens" />
        <Tile label="Largest Holding" value={(!isPartial && largest?.symbol) || '—'} line={share()} />
      </View>
    </>
  );
};

/** Stands in for `AssetsOverview` until the holdings have been read; it is as high. */
export const AssetsOverviewSkeleton = () => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const card = useCardStyle();
  // One element that is used twice, with a bone for each of the three lines of `Tile`, in that
  // line's own text style.
  const tile = (
    <View style={[card, styles.tile]}>
      <TextBone textStyle={texts.small} width="70%" />
      <TextBone textStyle={styles.tileValue} width="45%" />
      <TextBone textStyle={texts.small} width="60%" />
    </View>
  );
  // Mirrors `half` in `BalanceCard`. The skeleton draws the split before it is known whether there
  // is any USDq, so without such a holding the real card is lower.
  const half = (
    <View style={styles.half}>
      <TextBone textStyle={styles.label} width="60%" />
      <TextBone textStyle={styles.halfBone} width="45%" />
    </View>
  );
  return (
    <>
      <HeroCard style={styles.sketch}>
        <HeroLine>
          <TextBone textStyle={styles.label} width={wp(24)} />
        </HeroLine>
        <View style={styles.totalLine}>
          <SkeletonBone width={wp(42)} height={hp(3.4)} />
          <SkeletonBone width={wp(22)} height={46} borderRadius={14} />
        </View>
        <View style={styles.breakdown}>
          {half}
          {half}
        </View>
      </HeroCard>
      <View style={styles.tiles}>
        {tile}
        {tile}
      </View>
    </>
  );
};

/**
 * Used by the real parts and the skeleton alike. `totalLine`, `sketch`, `label` and `halfBone`
 * serve only the skeleton: they give the bones fixed line heights and take the colour and shadow
 * from the card.
 */
const createStyles = themed(({ colors, typography }) => ({
  totalLine: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: hp(4.2) * SUM_LINE,
  },
  sketch: { backgroundColor: colors.border, shadowOpacity: 0, elevation: 0 },
  label: { fontSize: typography.sizes.base, lineHeight: hp(2.2) },
  breakdown: {
    flexDirection: 'row',
    marginTop: hp(2),
    paddingTop: hp(1.6),
    borderTopWidth: 1,
    borderTopColor: ON_PRIMARY_TINT,
  },
  // The two sums stand on one line, also where the label of only one takes two lines.
  half: { flex: 1, justifyContent: 'space-between' },
  halfValue: { marginTop: 2, color: colors.onPrimary },
  halfBone: { marginTop: 2, fontSize: HALF_SIZE, lineHeight: HALF_SIZE * SUM_LINE },
  tiles: { flexDirection: 'row', gap: wp(3), marginTop: hp(2) },
  tile: { flex: 1, padding: wp(4) },
  tileValue: {
    marginVertical: hp(0.5),
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
  },
}));
