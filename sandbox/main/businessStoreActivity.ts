/*
 * Serves a store's transfers page by page and its sales report for a named range.
 */
import { Hono } from 'hono';
import { activityOfStore, reportOfStore } from '../state/businessStoreActivity';
import type { BusinessStoreCall } from './businessStores';

const PAGE_SIZE = 10;

/** The transfers and the sales report of a business store. */
export const businessStoreActivity = new Hono<BusinessStoreCall>();

businessStoreActivity.get('/stores/:storeId/crypto_transfers', (c) => {
  // Pages count from 1, and a missing, zero, negative or non-numeric page falls back to the first.
  // Page 3 starts at 20 and covers entries 20 to 29.
  const start = (Math.max(1, Number(c.req.query('page')) || 1) - 1) * PAGE_SIZE;
  return c.json(activityOfStore(c.get('store')).slice(start, start + PAGE_SIZE));
});

businessStoreActivity.get('/stores/:storeId/reports.json', (c) => {
  const report = reportOfStore(c.get('store'), c.req.query('range') ?? '');
  return report ? c.json(report) : c.json({ error: 'This range is not known' }, 422);
});
