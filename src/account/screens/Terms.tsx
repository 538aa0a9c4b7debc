/*
 * Shows the terms page of the web site inside the app; the container's scrolling is disabled
 * around the web view.
 */
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { Container } from '@/ui/Container';
import { LoadingWebView } from '../components/LoadingWebView';

export const Terms = () => (
  <Container title="Terms and Conditions" disableScroll>
    <LoadingWebView title="Terms and Conditions" url={`${WEB_SITE_URL}/terms/`} />
  </Container>
);
