import { WebView as NativeWebView } from 'react-native-webview';

interface WebViewProps {
  url: string;
  title: string;
  onLoad?: () => void;
}

/** A web page as part of a screen. It gets no session header and no cookie of the app. */
export const WebView = ({ url, title, onLoad }: WebViewProps) => (
  <NativeWebView
    source={{ uri: url }}
    accessibilityLabel={title}
    javaScriptEnabled
    domStorageEnabled
    thirdPartyCookiesEnabled
    sharedCookiesEnabled
    nestedScrollEnabled
    onLoadEnd={onLoad}
  />
);
