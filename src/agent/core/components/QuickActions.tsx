/*
 * Shows four tiles in a row that lead to funding, sending, swapping and withdrawing. A tap only
 * navigates; no money moves here. Each tile has a short label to fit its width and a longer one
 * for screen readers. The negative bottom margin of the row draws whatever follows it closer, by
 * hp(1.4).
 */
import { View } from 'react-native';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActionTile } from '@/ui/ActionTile';
import { useTabNavigation } from '../tabs';

/** The actions with money that people need most. */
export const QuickActions = () => {
  // The names passed to `navigate` have to match the routes that the navigator registers, so
  // renaming a route means changing it here too.
  const navigation = useTabNavigation();
  const { primary } = useTheme().colors;
  return (
    <View style={{ flexDirection: 'row', marginTop: hp(1.1), marginBottom: -hp(1.4) }}>
      <ActionTile
        label="Fund"
        aria-label="Fund agent wallet"
        icon="add"
        color={primary}
        onPress={() => navigation.navigate('AgentFundTab')}
      />
      <ActionTile
        label="Send"
        aria-label="Send to user"
        icon="paper-plane"
        color={primary}
        onPress={() => navigation.navigate('AgentSend')}
      />
      <ActionTile
        label="Swap"
        aria-label="Swap currencies"
        icon="swap-horizontal"
        color={primary}
        onPress={() => navigation.navigate('AgentSwap')}
      />
      <ActionTile
        label="Withdraw"
        aria-label="Withdraw to a bank or wallet"
        icon="arrow-up"
        color={primary}
        onPress={() => navigation.navigate('AgentWithdraw')}
      />
    </View>
  );
};
