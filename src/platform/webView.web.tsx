interface WebViewProps {
  url: string;
  title: string;
  onLoad?: () => void;
}

/** A web page as part of a screen. */
export const WebView = ({ url, title, onLoad }: WebViewProps) => (
  <iframe title={title} src={url} onLoad={onLoad} style={{ flex: 1, width: '100%', border: 0 }} />
);
