/*
 * Lays a spinner over a web page and takes it away at the page's first `onLoad`. The page is
 * mounted from the start, since it has to load underneath.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '@/core/theme/theme';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { WebView } from '@/platform/webView';

/** A web page as large as its container, with a spinner until the page has loaded. */
export const LoadingWebView = ({ url, title }: { url: string; title: string }) => {
  // Does not return to false when `url` changes; showing the spinner again takes a new mount, for
  // instance through a new `key`.
  const [isLoaded, setLoaded] = useState(false);
  return (
    <View style={styles.fill}>
      <WebView url={url} title={title} onLoad={() => setLoaded(true)} />
      {isLoaded ? null : (
        <View pointerEvents="none" style={styles.spinner}>
          <ActivityIndicator size="large" color={theme.colors.primary} aria-label="Loading" />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  fill: { flex: 1, backgroundColor: theme.colors.background },
  spinner: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
});
