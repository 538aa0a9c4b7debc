/*
 * Shows a large preview of the payable name, which follows the typing and the chosen tier. Below
 * it stands the account address that the name replaces, struck through, with a sample in its place
 * until the wallet query has data. A link opens a sheet that explains the use of a name. Only the
 * open state of that sheet is kept here; the rest comes from the checkout flow and the query.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { agentQueries } from '@/agent/core/data/queries';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { useFittingSize } from '@/ui/figures';
import { SUM_LINE } from '@/ui/LargeSum';
import type { AgentCheckoutFlow } from '../../hooks/useAgentCheckout';
import { displayName, heroName, TIER_NAMES } from '../../rules/checkoutChoice';
import { HeroCard } from '../kit/HeroCard';
import { Pill } from '../kit/Pill';
import { WhySheet } from '../kit/WhySheet';
import { checkoutStyles } from './checkoutStyles';

const { typography } = theme;

/** Shown until the user's own address has been read. */
const SAMPLE_ADDRESS = '0.0.7654321';
/** The smallest font size of the name; a longer one is cut at its end. */
const LEAST_SIZE = hp(2.2);

/** The name as it is being typed, beside the address that it will stand for. */
export const NameHero = ({ checkout }: { checkout: AgentCheckoutFlow }) => {
  const { userId, tier, nameInput, name } = checkout;
  const [isWhyOpen, setIsWhyOpen] = useState(false);
  // Undefined until the wallet has loaded, and also if that fails, in which case the sample
  // address simply stays.
  const { data: wallet } = useQuery(agentQueries.wallet(userId));
  const text = heroName(checkout);
  // The fitted size follows the length of the text but never drops below LEAST_SIZE; from there on
  // numberOfLines cuts the name. If fitting gave hp(1.8), hp(2.2) would be used. The text ignores
  // the system's font scale, which would otherwise undo the fit.
  const fontSize = Math.max(LEAST_SIZE, useFittingSize(text, hp(3.2), wp(78)));
  // A custom name counts as chosen from the first character, before any check, while a premium one
  // has to be picked. Until then the text is dimmed, to read as a placeholder.
  const isChosen = tier === 'premium' ? name !== null : nameInput !== '';
  return (
    <HeroCard>
      <View style={styles.top}>
        <View style={[checkoutStyles.avatar, styles.avatar]}>
          <Ionicons name="sparkles" size={22} color="#FFFFFF" />
        </View>
        <Text style={[checkoutStyles.overline, checkoutStyles.fill]}>YOUR PAYABLE NAME</Text>
        <Pill label={TIER_NAMES[tier]} />
      </View>
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        style={[styles.name, { fontSize, lineHeight: fontSize * SUM_LINE }, isChosen ? null : styles.dimmed]}
      >
        {text}
      </Text>
      <Text numberOfLines={1} style={styles.instead}>
        instead of <Text style={styles.struck}>{wallet?.address ?? SAMPLE_ADDRESS}</Text>
      </Text>
      <Pressable role="button" style={styles.why} onPress={() => setIsWhyOpen(true)}>
        <Ionicons name="information-circle-outline" size={18} color="#FFFFFF" />
        <Text style={styles.whyText}>Why a name changes everything</Text>
        <Ionicons name="chevron-forward" size={16} color="#FFFFFF" />
      </Pressable>
      <WhySheet visible={isWhyOpen} onClose={() => setIsWhyOpen(false)} name={displayName(checkout)} />
    </HeroCard>
  );
};

/**
 * The negative bottom margin of the last row lets its 44 high touch area reach into the padding of
 * the card instead of making the card taller.
 */
const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: wp(3) },
  avatar: { backgroundColor: 'rgba(255,255,255,0.16)' },
  name: {
    marginTop: hp(1.6),
    color: '#FFFFFF',
    fontFamily: 'MontserratBold',
  },
  dimmed: { opacity: 0.55 },
  instead: { marginTop: hp(0.4), color: 'rgba(255,255,255,0.85)', fontSize: typography.sizes.base },
  struck: { textDecorationLine: 'line-through' },
  why: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(2),
    minHeight: 44,
    paddingVertical: hp(0.8),
    marginTop: hp(1),
    marginBottom: -hp(1.2),
    borderTopWidth: 1,
    borderTopColor: 'rgba(255,255,255,0.16)',
  },
  whyText: { flex: 1, color: '#FFFFFF', fontSize: typography.sizes.base, fontWeight: '600' },
});
