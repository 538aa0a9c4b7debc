/*
 * Draws the buttons for moving between pages of notifications. Which pages to offer is decided by
 * pageButtons; an undefined entry in its result becomes an ellipsis. Gaps are keyed by their
 * place, since they have no page number to tell them apart.
 */
import { Text, View } from 'react-native';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { pageButtons } from '../../rules/notificationPages';
import { useNotificationListStyles } from './useNotificationListStyles';

interface PageButtonsProps {
  page: number;
  count: number;
  onChange: (page: number) => void;
}

export const PageButtons = ({ page, count, onChange }: PageButtonsProps) => {
  const styles = useNotificationListStyles();
  // A single page needs no buttons. The return stands after the hook because hooks must run in the
  // same order when the count changes.
  if (count === 1) return null;
  return (
    <View style={styles.pages}>
      {pageButtons(page, count).map((target, place) =>
        target === undefined ? (
          <Text key={`gap ${place}`} aria-hidden style={styles.gap}>
            ...
          </Text>
        ) : (
          <TouchableOpacity
            key={target}
            role="button"
            aria-label={`Page ${target}`}
            aria-selected={target === page}
            style={[styles.page, target === page && styles.chosen]}
            onPress={() => onChange(target)}
          >
            <Text style={[styles.pageText, target === page && styles.chosenText]}>{target}</Text>
          </TouchableOpacity>
        ),
      )}
    </View>
  );
};
