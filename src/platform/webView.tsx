import { WebView as NativeWebView } from 'react-native-webview';

interface WebViewProps {
  url: string;
  title: string;
  onLoad?: () => void;
}

/** A web page as part of a screen. It gets no session header of the app, and what it stores goes with the session. */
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
