import { View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { ActionTile } from '@/ui/ActionTile';
import { useDashboardStyles } from './useDashboardStyles';

interface DashboardActionsProps {
  /** Whether the server is being asked if the person may withdraw. */
  isChecking: boolean;
  onWithdraw: () => void;
}

/** What can be done with money beside sending and receiving it. */
export const DashboardActions = ({ isChecking, onWithdraw }: DashboardActionsProps) => {
  const navigation = useAppNavigation();
  const styles = useDashboardStyles();
  return (
    <View style={styles.actions}>
      <ActionTile
        isRaised
        label="Store"
        icon="bag-handle-outline"
        onPress={() => navigation.navigate('BusinessStore')}
      />
      <ActionTile isRaised label="Add Funds" icon="add" onPress={() => navigation.navigate('SelectSource')} />
      <ActionTile isRaised label="Withdraw" icon="arrow-down" isBusy={isChecking} onPress={onWithdraw} />
      <ActionTile
        isRaised
        label="More"
        icon="ellipsis-horizontal"
        onPress={() => navigation.navigate('More')}
      />
    </View>
  );
};
