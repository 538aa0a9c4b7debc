import { Text, View } from 'react-native';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Chevron } from '@/ui/Chevron';
import { fittingSize } from '@/ui/figures';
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

const FIGURE_WIDTH = wp(38);

const Figure = ({ label, text, size }: { label: string; text: string; size: number }) => {
  const shared = useStoreStyles();
  return (
    <View style={{ flex: 1 }}>
      <Text style={shared.hint}>{label}</Text>
      <LargeSum text={text} size={size} width={FIGURE_WIDTH} />
    </View>
  );
};

/** Two sums beside each other, as large as the longer one can be. */
const Figures = ({ store }: { store: AgentStore }) => {
  const balance = storeBalanceLabel(store);
  const sales = storeSalesLabel(store);
  const size = Math.min(...[balance, sales].map((text) => fittingSize(text, hp(1.9), FIGURE_WIDTH)));
  return (
    <View style={{ flexDirection: 'row', gap: wp(4) }}>
      <Figure label="Balance" text={balance} size={size} />
      <Figure label="Sales · 30d" text={sales} size={size} />
    </View>
  );
};

/** One of the user's stores, and the way into it. */
export const StoreCard = ({ store }: { store: AgentStore }) => {
  const navigation = useAppNavigation();
  const shared = useStoreStyles();
  const styles = useStyles(createStyles);
  const { id, name, status, myRole, storeUsername, agentWalletName } = store;
  const statusBadge = storeStatusBadge(status);
  const about = [storeUsername && `@${storeUsername}`, agentWalletName].filter(Boolean).join(' · ');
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
          <Text numberOfLines={1} style={shared.cardTitle}>
            {name}
          </Text>
          <Text numberOfLines={1} style={shared.hint}>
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
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(2), marginTop: hp(1.2) },
}));
