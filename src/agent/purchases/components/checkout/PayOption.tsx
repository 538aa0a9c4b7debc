/*
 * Draws one selectable card in a list of ways to pay. The head is the radio button, and the
 * children are laid out below it, outside the pressable area, so they can hold controls of their
 * own. The card keeps no state: the parent says which one is chosen and is told of a tap on
 * another.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { tapFeedback } from '@/agent/core/components/wizard/tapFeedback';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { CK, useBrand } from '../kit/colors';
import { Radio } from '../local/Radio';
import { checkoutStyles } from './checkoutStyles';

const { typography } = theme;

/**
 * The texts marked optional are tested for truthiness, so an empty string leaves out its line just
 * as undefined does. The role of a radio makes sense only inside a radiogroup, which the parent
 * has to supply.
 */
interface PayOptionProps {
  icon: IconName;
  title: string;
  badge?: string;
  text?: string;
  total?: string;
  /**
   * Affects the border and the radio mark only. The children show either way, so a parent that
   * wants them for the chosen card alone has to leave them out itself.
   */
  isChosen: boolean;
  onChoose: () => void;
}

/** A way to pay, to be chosen by its head. The children below belong to it, but are no part of the control. */
export const PayOption = ({
  icon,
  title,
  badge,
  text,
  total,
  isChosen,
  onChoose,
  children,
}: PropsWithChildren<PayOptionProps>) => {
  const brand = useBrand();
  return (
    <View style={[styles.card, isChosen && { borderColor: brand }]}>
      <Pressable
        role="radio"
        aria-checked={isChosen}
        style={styles.head}
        onPress={() => {
          // A tap on the chosen card does nothing: no feedback, and no second call that might
          // reset something in the parent.
          if (isChosen) return;
          tapFeedback();
          onChoose();
        }}
      >
        <View style={styles.tile}>
          <Ionicons name={icon} size={20} color={brand} />
        </View>
        <View style={styles.texts}>
          <Text style={styles.title}>{title}</Text>
          {badge ? <Text style={styles.badge}>{badge}</Text> : null}
          {text ? <Text style={checkoutStyles.small}>{text}</Text> : null}
        </View>
        {total ? <Text style={styles.total}>{total}</Text> : null}
        <Radio on={isChosen} brand={brand} />
      </Pressable>
      {children ? <View style={styles.more}>{children}</View> : null}
    </View>
  );
};

/**
 * The badge is a Text with a background, and iOS rounds its corners only with overflow hidden.
 * Tabular figures give all digits one width, so the totals of stacked cards line up.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 1.5, borderColor: CK.border, borderRadius: 16, backgroundColor: '#FFFFFF' },
  head: { flexDirection: 'row', alignItems: 'center', gap: wp(2.8), minHeight: 64, padding: wp(3.5) },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: 12,
    backgroundColor: CK.brandTint,
  },
  texts: { flex: 1, alignItems: 'flex-start', gap: 4 },
  title: { color: CK.text, fontSize: typography.sizes.md, fontWeight: '700' },
  badge: {
    overflow: 'hidden',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 999,
    backgroundColor: CK.successBg,
    color: CK.success,
    fontSize: typography.sizes.sm,
    fontWeight: '700',
  },
  total: { color: CK.text, fontSize: typography.sizes.md, fontWeight: '700', fontVariant: ['tabular-nums'] },
  more: { gap: hp(1), paddingHorizontal: wp(3.5), paddingBottom: wp(3.5) },
});
