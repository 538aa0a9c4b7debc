import { Hono } from 'hono';
import { salesOf, salesTable } from '../state/storeSales';
import { forRole, type StoreCall } from './storeAccess';

/** The sales reports of a store. */
export const storeSales = new Hono<StoreCall>();

storeSales.get('/stores/:storeId/sales', forRole('staff'), (c) =>
  c.json({ data: salesOf(c.get('store'), c.req.query('range')) }),
);

storeSales.get('/stores/:storeId/reports/export.csv', forRole('staff'), (c) => {
  const { range, tz } = c.req.query();
  // Begins with a byte order mark: without it a spreadsheet may read the letters as those of another alphabet.
  const table = `\uFEFF${salesTable(c.get('store'), range, tz)}`;
  return c.body(table, 200, { 'content-type': 'text/csv; charset=utf-8' });
});
