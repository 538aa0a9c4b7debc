import { Component, type ErrorInfo, type PropsWithChildren } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { readAllAnew } from '@/core/data/queryClient';
import { logger } from '@/core/logging/logger';
import type { FocusSource } from '@/core/navigation/onFocus';
import { AGENT_HOME_ROUTE, LEGACY_HOME_ROUTE } from '@/core/state/appMode';
import { wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { HeldTaps, useFreshlyUncovered } from '@/platform/heldTaps';
import { ErrorState } from './ErrorState';
import { SeenScreen } from './SeenScreen';

interface ErrorBoundaryProps {
  /** The part of the app that the boundary stands around, for the log. */
  name: string;
  onBack?: () => void;
  /** Asked whether there is a screen to go back to. */
  canGoBack?: () => boolean;
}

/** Keeps a part that cannot be drawn from taking the rest of the app with it. */
export class ErrorBoundary extends Component<PropsWithChildren<ErrorBoundaryProps>, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  componentDidCatch(failure: Error, { componentStack }: ErrorInfo) {
    logger.error(`"${this.props.name}" could not be drawn`, { failure, componentStack });
  }

  /** Reads the data anew: the record that could not be drawn still lies in the cache. */
  private readonly retry = () => {
    readAllAnew();
    this.setState({ hasFailed: false });
  };

  render() {
    const { children, onBack, canGoBack = () => true } = this.props;
    if (!this.state.hasFailed) return children;
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <ErrorState
          message="This can't be shown right now. Please try again."
          onRetry={this.retry}
          onBack={canGoBack() ? onBack : undefined}
        />
      </ScrollView>
    );
  }
}

type ScreenProps = PropsWithChildren<{
  route: { name: string };
  navigation: FocusSource & { canGoBack: () => boolean; goBack: () => void };
}>;

const Uncovered = ({ navigation, children }: Pick<ScreenProps, 'navigation' | 'children'>) => (
  <HeldTaps value={useFreshlyUncovered(navigation.isFocused)}>
    <SeenScreen navigation={navigation}>{children}</SeenScreen>
  </HeldTaps>
);

const HOME_ROUTES = [AGENT_HOME_ROUTE, LEGACY_HOME_ROUTE];

/** The `screenLayout` of the root stack. */
export const guardScreen = ({ route, navigation, children }: ScreenProps) => (
  <ErrorBoundary
    name={route.name}
    canGoBack={() => !HOME_ROUTES.includes(route.name) && navigation.canGoBack()}
    onBack={() => navigation.goBack()}
  >
    <Uncovered navigation={navigation}>{children}</Uncovered>
  </ErrorBoundary>
);

/** The `screenLayout` of a home: its other tabs are the way on. */
export const guardTab = ({ route, navigation, children }: ScreenProps) => (
  <ErrorBoundary name={route.name}>
    <SeenScreen navigation={navigation}>{children}</SeenScreen>
  </ErrorBoundary>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: theme.colors.background },
  content: { flexGrow: 1, paddingHorizontal: wp(5) },
});
