import { useState } from 'react';
import { WebView as NativeWebView } from 'react-native-webview';
import { webData } from './webData';

interface WebViewProps {
  url: string;
  title: string;
  onLoad?: () => void;
}

const CLEANING = '<script>localStorage.clear()</script>';

/**
 * A web page as part of a screen. It gets no session header and no cookie of the app. What an earlier session
 * has left in the site's storage is removed first: only a page of the same site can do that.
 */
export const WebView = ({ url, title, onLoad }: WebViewProps) => {
  const [isClean, setClean] = useState(() => webData.isClean(url));
  const open = () => {
    webData.noteClean(url);
    setClean(true);
  };
  return (
    <NativeWebView
      source={isClean ? { uri: url } : { html: CLEANING, baseUrl: new URL('/', url).href }}
      accessibilityLabel={title}
      javaScriptEnabled
      domStorageEnabled
      thirdPartyCookiesEnabled
      sharedCookiesEnabled
      nestedScrollEnabled
      onLoadEnd={isClean ? onLoad : open}
    />
  );
};
