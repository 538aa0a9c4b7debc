/*
 * Draws the header card of a store from its record and the user's role, without any state of its
 * own. The functions from storeRules decide whether the balance is an estimate, how the sum reads
 * and what a role is called; this code only places the results.
 */
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { HeroCard, HeroChip, HeroSum, HeroText } from '@/ui/HeroCard';
import type { AgentStore, AgentStoreRole } from '../../data/records';
import { balanceIsEstimate, roleBadge, storeBalanceLabel } from '../../rules/storeRules';
import { StoreLogo } from '../StoreLogo';

/** The name of a store, the user's role in it, and its balance. */
export const StoreHero = ({ store, role }: { store: AgentStore; role?: AgentStoreRole }) => {
  const styles = useStyles(createStyles);
  // An empty storeUsername leaves out the whole line, so no bare "@" appears, and an empty
  // agentWalletName leaves the sum without a note. The chip is for roles other than owner, so an
  // owner and a missing role look the same.
  const { name, storeUsername, logoUrl, agentWalletName } = store;
  return (
    <HeroCard>
      <View style={styles.top}>
        <StoreLogo url={logoUrl} size={hp(6)} />
        <View style={styles.names}>
          <Text numberOfLines={1} maxFontSizeMultiplier={1.4} style={styles.name}>
            {name}
          </Text>
          {storeUsername ? (
            <HeroText numberOfLines={1} maxFontSizeMultiplier={1.4}>
              {`@${storeUsername}`}
            </HeroText>
          ) : null}
        </View>
        {role && role !== 'owner' ? <HeroChip label={roleBadge(role).label} /> : null}
      </View>
      <HeroText style={styles.label}>
        {balanceIsEstimate(store) ? 'Estimated total balance' : 'Balance'}
      </HeroText>
      <HeroSum
        sum={storeBalanceLabel(store)}
        note={agentWalletName ? `Settles into ${agentWalletName}` : undefined}
      />
    </HeroCard>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  top: { flexDirection: 'row', alignItems: 'center', gap: wp(3) },
  names: { flex: 1 },
  name: { color: colors.onPrimary, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  label: { marginTop: hp(2) },
}));
