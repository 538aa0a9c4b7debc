/*
 * Shows one saved online wallet in a row: its kind, its address, its caption if it has one, and a
 * button to remove it. The removal itself is left to the parent, which gets the id through
 * onDelete and reports back through isDeleteLoading.
 */
import { Text, View } from 'react-native';
import type { Id } from '@/core/data/read';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { P2POnlineWallet } from '../../../data/accountRecords';
import { walletKind } from '../rules/accountTexts';
import { useOnlineWalletStyles } from './onlineWalletStyles';

interface OnlineWalletItemProps {
  item: P2POnlineWallet;
  /**
   * Whether this wallet is being removed; a spinner then takes the place of the bin, and the
   * button is announced as busy.
   */
  isDeleteLoading: boolean;
  onDelete: (id: Id) => void;
}

/** A saved online wallet. */
export const OnlineWalletItem = ({ item, isDeleteLoading, onDelete }: OnlineWalletItemProps) => {
  const styles = useOnlineWalletStyles();
  const { colors } = useTheme();
  // The caption may be missing or empty. Its line is then left out, and the remove button is
  // announced with the url instead, so that it still says which wallet it means.
  const { id, url, caption } = item;
  return (
    <View style={styles.card}>
      <View style={styles.icon}>
        <Ionicons name="card-outline" size={20} color={colors.primary} />
      </View>
      <View style={styles.texts}>
        <Text style={styles.kind}>{walletKind(item)}</Text>
        <Text numberOfLines={1} style={styles.url}>
          {url}
        </Text>
        {caption ? (
          <Text numberOfLines={1} style={styles.caption}>
            {caption}
          </Text>
        ) : null}
      </View>
      <TouchableOpacity
        role="button"
        aria-label={`Remove wallet ${caption || url}`}
        aria-busy={isDeleteLoading}
        hitSlop={8}
        style={styles.remove}
        onPress={() => onDelete(id)}
      >
        {isDeleteLoading ? (
          <ActivityIndicator size="small" color={colors.error} />
        ) : (
          <Ionicons name="trash-outline" size={18} color={colors.error} />
        )}
      </TouchableOpacity>
    </View>
  );
};
