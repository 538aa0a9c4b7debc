import { useAppNavigation } from '@/core/navigation/hooks';
import { theme } from '@/core/theme/theme';
import { EmptyState } from './EmptyState';
import { PrimaryButton } from './PrimaryButton';

const PAGE = { backgroundColor: theme.colors.hoverBg };

/** Stands in for a screen that is still to come. A tab has the other tabs; any other screen leads back. */
export const UnbuiltScreen = () => {
  const navigation = useAppNavigation();
  const isTab = navigation.getParent() !== undefined;
  return (
    <EmptyState
      icon="time-outline"
      title="Coming soon"
      subtitle="This part of QuimbelSarnix is not ready yet."
      containerStyle={PAGE}
    >
      {isTab ? null : <PrimaryButton title="Go Back" onPress={() => navigation.goBack()} />}
    </EmptyState>
  );
};
