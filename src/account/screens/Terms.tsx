import { WEB_SITE_URL } from '@/core/config/appConfig';
import { Container } from '@/ui/Container';
import { WindowWebView } from '../components/WindowWebView';

export const Terms = () => (
  <Container title="Terms and Conditions">
    <WindowWebView title="Terms and Conditions" url={`${WEB_SITE_URL}/terms/`} />
  </Container>
);
