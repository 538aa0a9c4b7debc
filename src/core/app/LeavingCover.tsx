import { ActivityIndicator, Modal, StyleSheet, Text, View } from 'react-native';
import { useLeaving } from '@/core/auth/leaving';
import { theme } from '@/core/theme/theme';

/** Lies over the whole app, notices included, until nothing of the last session is left. */
export const LeavingCover = () => {
  const isCovered = useLeaving((state) => state.isCovered);
  // In a browser a modal lies above those that were rendered before it.
  if (!isCovered) return null;
  return (
    <Modal transparent animationType="fade" statusBarTranslucent>
      <View style={styles.backdrop}>
        <View role="progressbar" aria-label="Signing out" style={styles.card}>
          <ActivityIndicator size="large" color={theme.colors.primary} />
          <Text style={styles.text}>Signing out…</Text>
        </View>
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(15, 23, 42, 0.6)',
  },
  card: {
    alignItems: 'center',
    minWidth: 180,
    padding: 28,
    borderRadius: 20,
    backgroundColor: theme.colors.white,
  },
  text: { marginTop: 14, color: theme.colors.text, fontSize: 15, fontWeight: '600' },
});
