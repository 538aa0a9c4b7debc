import { StyleSheet, View } from 'react-native';
import { panelHeight, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { WebView } from '@/platform/webView';

/** A web page as large as the window, inside a shell that scrolls. */
export const WindowWebView = ({ url, title }: { url: string; title: string }) => (
  <View style={styles.page}>
    <WebView url={url} title={title} />
  </View>
);

const styles = StyleSheet.create({
  page: { width: wp(100), height: panelHeight(100), backgroundColor: theme.colors.background },
});
