/*
 * Opens the web app's verification page in a web view, which fills the height left under the
 * header.
 */
import { View } from 'react-native';
import { WEB_APP_URL } from '@/core/config/appConfig';
import { WebView } from '@/platform/webView';
import { AltHeader } from '@/ui/AltHeader';

export const WebVerification = () => (
  <AltHeader title="Your Account Verification">
    <View style={{ flex: 1, marginTop: 16 }}>
      <WebView title="Your Account Verification" url={`${WEB_APP_URL}/verifications`} />
    </View>
  </AltHeader>
);
