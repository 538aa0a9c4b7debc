import { Hono } from 'hono';
import type { Signed } from '../session';

/** The installations of the app that are counted. */
export const analytics = new Hono<Signed>();

analytics.post('/analytics/mobile_app_downloads', (c) => c.json({ success: true }, 201));
