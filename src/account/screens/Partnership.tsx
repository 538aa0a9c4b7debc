/*
 * Shows the partner program page of the public website in a web view, under a fixed title.
 */
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { Container } from '@/ui/Container';
import { LoadingWebView } from '../components/LoadingWebView';

export const Partnership = () => (
  <Container title="Partnership" disableScroll>
    <LoadingWebView title="Partnership" url={`${WEB_SITE_URL}/partner-program/`} />
  </Container>
);
