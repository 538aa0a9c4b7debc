/*
 * Draws grey bones in the layout of the page that takes an offer: a banner, a box with two
 * amounts, a field, a few rows of facts and a button. It takes no props and reads no data, and the
 * whole column is announced as one loading progress bar.
 */
import { Fragment } from 'react';
import { View, type DimensionValue } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';
import { SkeletonBone } from '@/ui/SkeletonBone';

/**
 * One entry for each amount in the box. The widths also serve as React keys, so they must differ
 * from each other.
 */
const CAPTION_WIDTHS = [180, 200];
const ROWS = 4;

/**
 * Each pair is width, then height; the optional third number on the right is the corner radius, as
 * in 60 by 30 with radius 20.
 */
const Beside = ({ left, right }: { left: [number, number]; right: [number, number, number?] }) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.beside}>
      <SkeletonBone width={left[0]} height={left[1]} />
      <SkeletonBone width={right[0]} height={right[1]} borderRadius={right[2]} />
    </View>
  );
};

const Block = ({ height, borderRadius }: { height: DimensionValue; borderRadius?: number }) => (
  <SkeletonBone width="100%" height={height} borderRadius={borderRadius} />
);

/** Stands in for the page that takes an offer until the offer has been read. */
export const CreateTradeSkeleton = () => {
  // The round mark is drawn before every amount but the first, so two captions give one mark
  // between them.
  const styles = useStyles(createStyles);
  return (
    <View accessible role="progressbar" aria-label="Loading" style={styles.column}>
      <Block height={60} borderRadius={12} />
      <View style={styles.box}>
        {CAPTION_WIDTHS.map((width, place) => (
          <Fragment key={width}>
            {place > 0 ? <SkeletonBone width={32} height={32} borderRadius={16} style={styles.mark} /> : null}
            <SkeletonBone width={80} height={14} />
            <Beside left={[120, 32]} right={[60, 30, 20]} />
            <SkeletonBone width={width} height={12} />
          </Fragment>
        ))}
      </View>
      <SkeletonBone width={120} height={18} />
      <Block height={40} />
      <SkeletonBone width={140} height={18} />
      {Array.from({ length: ROWS }, (_, place) => (
        <Beside key={place} left={[100, 14]} right={[80, 14]} />
      ))}
      <Block height={56} borderRadius={28} />
    </View>
  );
};

/**
 * Stands below the components that use it, which works because they read it when they render,
 * after the module has loaded.
 */
const createStyles = themed(({ spacing }) => ({
  column: { gap: spacing.lg },
  box: {
    gap: spacing.md,
    padding: 16,
    ...whiteCard,
  },
  mark: { alignSelf: 'center' },
  beside: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
}));
