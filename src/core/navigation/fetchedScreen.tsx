import { useEffect, useState, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '@/core/theme/theme';
import { ActivityIndicator } from '@/platform/ActivityIndicator';

interface Code {
  Screen?: ComponentType;
  failure?: unknown;
}

interface Source {
  fetch: () => Promise<ComponentType>;
  /** There from the first visit on. */
  Screen?: ComponentType;
}

const Fetched = ({ source }: { source: Source }) => {
  const [{ Screen, failure }, setCode] = useState<Code>({ Screen: source.Screen });
  useEffect(() => {
    if (Screen) return;
    // Another visit may have fetched the code since this one was drawn.
    Promise.resolve(source.Screen ?? source.fetch()).then(
      (fetched) => {
        source.Screen = fetched;
        setCode({ Screen: fetched });
      },
      (reason: unknown) => setCode({ failure: reason }),
    );
  }, [source, Screen]);

  if (failure) throw failure;
  if (Screen) return <Screen />;
  return (
    <View style={styles.opening}>
      <ActivityIndicator aria-label="Opening" color={theme.colors.primary} />
    </View>
  );
};

/**
 * A screen whose code is fetched on the first visit. The browser build puts it into the route tables. A failure is
 * shown by the error boundary around the screen, whose retry fetches again.
 */
export const fetchedScreen = (fetch: Source['fetch']): ComponentType => {
  const source: Source = { fetch };
  const FetchedScreen = () => <Fetched source={source} />;
  return FetchedScreen;
};

const styles = StyleSheet.create({ opening: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
