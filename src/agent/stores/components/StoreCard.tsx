/*
 * Draws a store as a card that opens its detail page, with logo, names, badges and two sums. The
 * card itself derives the names and badges, while `Figures` lays out the balance and the sales.
 * Both sums are measured by the wider one, so they share a font size and a layout.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Chevron } from '@/ui/Chevron';
import { useFittingSize, widest } from '@/ui/figures';
import { LargeSum } from '@/ui/LargeSum';
import type { AgentStore } from '../data/records';
import {
  isOwner,
  roleBadge,
  storeBalanceLabel,
  storeSalesLabel,
  storeStatusBadge,
} from '../rules/storeRules';
import { StoreLogo } from './StoreLogo';
import { useStoreStyles } from './useStoreStyles';

const SIZE = hp(1.9);
const LEAST = hp(1.6);
/**
 * Two halves and the gap between them make up the whole: 38 + 4 + 38 = 80. A change to the gap in
 * `figures` or to one of these widths has to keep that sum.
 */
const HALF = wp(38);
const WHOLE = wp(80);

/** Two sums in the same font size: side by side, or one below the other where they would get too small. */
const Figures = ({ store }: { store: AgentStore }) => {
  const texts = useTexts();
  const styles = useStyles(createStyles);
  const { fontScale } = useWindowDimensions();
  const figures = [
    { label: 'Balance', text: storeBalanceLabel(store) },
    { label: 'Sales · 30d', text: storeSalesLabel(store) },
  ];
  const longest = widest(figures.map(({ text }) => text));
  // The limit grows with the system's font scale: at 1 it is `LEAST`, at 1.5 one and a half times
  // that. So people with larger text get the stacked layout sooner, where each sum has `WHOLE`
  // instead of `HALF` to fit into.
  const isStacked = useFittingSize(longest, SIZE, HALF) < LEAST * fontScale;
  return (
    <View style={isStacked ? styles.stacked : styles.figures}>
      {figures.map(({ label, text }) => (
        <View key={label} style={!isStacked && styles.half}>
          <Text style={texts.small}>{label}</Text>
          <LargeSum text={text} beside={longest} size={SIZE} width={isStacked ? WHOLE : HALF} />
        </View>
      ))}
    </View>
  );
};

/** One of the user's stores; a tap opens it. */
export const StoreCard = ({ store }: { store: AgentStore }) => {
  const navigation = useAppNavigation();
  const shared = useStoreStyles();
  const texts = useTexts();
  const styles = useStyles(createStyles);
  const { id, name, status, myRole, storeUsername, agentWalletName } = store;
  // Worked out for active stores too, although they show no status badge: the spoken label of the
  // card names the status in any case.
  const statusBadge = storeStatusBadge(status);
  const about = [storeUsername && `@${storeUsername}`, agentWalletName].filter(Boolean).join(' · ');
  // Only what departs from the usual gets a badge: a status other than active, and a role other
  // than owner. An active store of one's own has none, and the row for them is left out.
  const badges = [
    ...(status === 'active' ? [] : [statusBadge]),
    ...(myRole && !isOwner(myRole) ? [roleBadge(myRole)] : []),
  ];
  return (
    <TouchableOpacity
      role="button"
      aria-label={`${name}, ${statusBadge.label}`}
      style={shared.card}
      onPress={() => navigation.navigate('AgentStoreDetail', { storeId: id, name })}
    >
      <View style={shared.row}>
        <StoreLogo url={store.logoUrl} />
        <View style={styles.names}>
          <Text numberOfLines={1} style={texts.title}>
            {name}
          </Text>
          <Text numberOfLines={1} style={texts.small}>
            {about}
          </Text>
        </View>
        <Chevron />
      </View>
      {badges.length > 0 ? (
        <View style={styles.badges}>
          {badges.map((badge) => (
            <StatusBadge key={badge.label} {...badge} />
          ))}
        </View>
      ) : null}
      <View style={shared.divider} />
      <Figures store={store} />
    </TouchableOpacity>
  );
};

const createStyles = themed(() => ({
  names: { flex: 1, gap: 2, marginHorizontal: wp(3) },
  figures: { flexDirection: 'row', gap: wp(4) },
  half: { flex: 1 },
  stacked: { gap: hp(0.8) },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(2), marginTop: hp(1.2) },
}));
