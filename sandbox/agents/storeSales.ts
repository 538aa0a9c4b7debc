import { Hono } from 'hono';
import { salesOf, salesTable } from '../state/storeSales';
import { forRole, type StoreCall } from './storeAccess';

/** What a store has sold. */
export const storeSales = new Hono<StoreCall>();

storeSales.get('/stores/:storeId/sales', forRole('staff'), (c) =>
  c.json({ data: salesOf(c.get('store'), c.req.query('range')) }),
);

storeSales.get('/stores/:storeId/reports/export.csv', forRole('staff'), (c) => {
  const { range, tz } = c.req.query();
  // Without the mark a spreadsheet takes the letters for those of another alphabet.
  const table = `\uFEFF${salesTable(c.get('store'), range, tz)}`;
  return c.body(table, 200, { 'content-type': 'text/csv; charset=utf-8' });
});
