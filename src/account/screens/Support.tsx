/*
 * Shows the website's contact page in a web view; the sign-in screen links here, before any login.
 */
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { Container } from '@/ui/Container';
import { LoadingWebView } from '../components/LoadingWebView';

export const Support = () => (
  <Container title="Support" noNotification disableScroll>
    <LoadingWebView title="Support" url={`${WEB_SITE_URL}/contact-us/`} />
  </Container>
);
