/*
 * Shows the website's privacy page in a web view; Settings opens this screen from its email
 * dialog.
 */
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { Container } from '@/ui/Container';
import { LoadingWebView } from '../components/LoadingWebView';

export const Privacy = () => (
  <Container title="Privacy Policy" disableScroll>
    <LoadingWebView title="Privacy Policy" url={`${WEB_SITE_URL}/privacy/`} />
  </Container>
);
