/*
 * Holds the head and the retry button for the figures of a programme. The head pairs a title with
 * an icon button that opens an alert with the explanation; it keeps no state of its own. The retry
 * is a separate component, so a card can leave it out when all its figures were read.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { Capitals } from '@/platform/Capitals';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { QSTextButton } from '@/ui/QSTextButton';
import { useReferralStyles } from './useReferralStyles';

interface FigureHeadProps {
  title: string;
  /**
   * Used twice: as the heading of the alert, and as the name of a button that otherwise has just
   * an icon, hidden from screen readers.
   */
  infoTitle: string;
  info: string;
}

/** The title over the figures of a programme, and what they mean for those who ask. */
export const FigureHead = ({ title, infoTitle, info }: FigureHeadProps) => {
  const styles = useReferralStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.cardHead}>
      <Capitals role="heading" style={styles.caption}>
        {title}
      </Capitals>
      <TouchableOpacity
        role="button"
        aria-label={infoTitle}
        style={styles.iconButton}
        onPress={() => showAlert(infoTitle, info)}
      >
        <MaterialCommunityIcons aria-hidden name="information-outline" size={18} color={colors.textMuted} />
      </TouchableOpacity>
    </View>
  );
};

/**
 * Its text speaks of "not everything" because the figures that did load may stand above it.
 */
export const FiguresRetry = ({ onPress }: { onPress: () => void }) => (
  <QSTextButton title="Not everything could be loaded. Try again" icon="refresh" onPress={onPress} />
);
