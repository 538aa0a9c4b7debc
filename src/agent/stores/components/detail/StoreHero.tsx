import { Text, View } from 'react-native';
import { HeroCard } from '@/agent/core/components/HeroCard';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ON_PRIMARY_TINT } from '@/ui/cardTokens';
import { LargeSum } from '@/ui/LargeSum';
import type { AgentStore, AgentStoreRole } from '../../data/records';
import { balanceIsEstimate, roleBadge, storeBalanceLabel } from '../../rules/storeRules';
import { StoreLogo } from '../StoreLogo';

const ROOM = wp(80);

/** Whose store it is, and what it holds. */
export const StoreHero = ({ store, role }: { store: AgentStore; role?: AgentStoreRole }) => {
  const styles = useStyles(createStyles);
  const { name, storeUsername, logoUrl, agentWalletName } = store;
  return (
    <HeroCard>
      <View style={styles.top}>
        <StoreLogo url={logoUrl} size={hp(6)} />
        <View style={styles.names}>
          <Text
            numberOfLines={1}
            adjustsFontSizeToFit
            minimumFontScale={0.7}
            maxFontSizeMultiplier={1.4}
            style={styles.name}
          >
            {name}
          </Text>
          {storeUsername ? (
            <Text numberOfLines={1} maxFontSizeMultiplier={1.4} style={styles.line}>
              {`@${storeUsername}`}
            </Text>
          ) : null}
        </View>
        {role && role !== 'owner' ? (
          <View style={styles.chip}>
            <Text maxFontSizeMultiplier={1.3} style={styles.chipText}>
              {roleBadge(role).label}
            </Text>
          </View>
        ) : null}
      </View>
      <Text style={[styles.line, styles.label]}>
        {balanceIsEstimate(store) ? 'Estimated total balance' : 'Balance'}
      </Text>
      <LargeSum text={storeBalanceLabel(store)} size={hp(3.8)} width={ROOM} style={styles.sum} />
      {agentWalletName ? <Text style={styles.line}>{`Settles into ${agentWalletName}`}</Text> : null}
    </HeroCard>
  );
};

const createStyles = themed(({ colors }) => ({
  top: { flexDirection: 'row', alignItems: 'center', gap: wp(3) },
  names: { flex: 1 },
  name: { color: colors.onPrimary, fontFamily: 'MontserratBold', fontSize: hp(2.2) },
  line: { color: colors.onPrimary, fontSize: hp(1.6), lineHeight: hp(2.2), opacity: 0.85 },
  chip: {
    paddingHorizontal: wp(3),
    paddingVertical: hp(0.6),
    borderRadius: 999,
    backgroundColor: ON_PRIMARY_TINT,
  },
  chipText: { color: colors.onPrimary, fontSize: hp(1.5), fontWeight: '700' },
  label: { marginTop: hp(2) },
  sum: { color: colors.onPrimary },
}));
