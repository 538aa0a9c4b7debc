import { WEB_SITE_URL } from '@/core/config/appConfig';
import { Container } from '@/ui/Container';
import { WindowWebView } from '../components/WindowWebView';

export const Privacy = () => (
  <Container title="Privacy Policy">
    <WindowWebView title="Privacy Policy" url={`${WEB_SITE_URL}/privacy/`} />
  </Container>
);
