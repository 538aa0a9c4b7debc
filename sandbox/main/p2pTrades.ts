/*
 * Turns HTTP calls about trades into calls of the state modules, and their results into JSON.
 * Routes that name a trade go through `ofSide`, which looks it up for the signed-in person before
 * the handler runs. Opening, changing, disputing and reviewing report a refusal as a string, which
 * the routes send as a 422 with an `errors` list, so the rules of trading are not kept here.
 */
import { Hono, type Context } from 'hono';
import type { P2PReviewForm } from '@/p2p/data/profileRecords';
import type { CreateTradeRequest, P2PTradeAction } from '@/p2p/data/tradeRecords';
import type { Signed } from '../session';
import { keepPicture, keptPicture, readChat, writeInChat } from '../state/p2pChats';
import {
  changeTrade,
  findTrade,
  openDispute,
  openTrade,
  reviewTrade,
  tradeFor,
  tradesOf,
  type Trade,
} from '../state/p2pTrades';

const PAGE_SIZE = 20;

const refused = (reason: string) => ({ errors: [{ error: reason }] });

/**
 * The trades of the market with their disputes and chats. Only the two sides of a trade can read or change it.
 */
export const p2pTrades = new Hono<Signed>();

/**
 * Wraps a handler so that it runs only with a trade in hand. When the lookup gives none, the
 * answer is the same 404 whatever the reason.
 */
const ofSide =
  (answer: (c: Context<Signed>, trade: Trade) => Response | Promise<Response>) => (c: Context<Signed>) => {
    const trade = findTrade(c.req.param('id') ?? '', c.get('person'));
    return trade ? answer(c, trade) : c.json({ error: 'Trade not found' }, 404);
  };

p2pTrades.get('/trades', (c) => {
  // A missing, zero or non-numeric page becomes 1, and a negative one is raised to 1. With 45
  // trades, page 2 takes the indexes 20 to 39 and `total_pages` is 3; a page past the end gives an
  // empty list.
  const page = Math.max(1, Number(c.req.query('page')) || 1);
  const all = tradesOf(c.get('person'));
  return c.json({
    p2p_trades: all
      .slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE)
      .map((trade) => tradeFor(c.get('person'), trade)),
    meta: { current_page: page, total_pages: Math.ceil(all.length / PAGE_SIZE) },
  });
});

p2pTrades.post('/trades', async (c) => {
  const opened = openTrade(c.get('person'), await c.req.json<CreateTradeRequest>());
  return typeof opened === 'string'
    ? c.json(refused(opened), 422)
    : c.json({ trade: tradeFor(c.get('person'), opened) }, 201);
});

p2pTrades.get(
  '/trades/:id',
  ofSide((c, trade) => c.json(tradeFor(c.get('person'), trade))),
);

// Registers one route per action, so a name outside this list matches no route. `satisfies` makes
// the compiler reject a name that `P2PTradeAction` lacks.
for (const action of ['paid', 'accept', 'cancel', 'reopen'] satisfies P2PTradeAction[]) {
  p2pTrades.patch(
    `/trades/:id/${action}`,
    ofSide((c, trade) => {
      const refusal = changeTrade(trade, c.get('person'), action);
      return refusal ? c.json(refused(refusal), 422) : c.json(tradeFor(c.get('person'), trade));
    }),
  );
}

// A trade holds one dispute at most, yet the answer is a list: empty or with a single entry.
p2pTrades.get(
  '/trades/:id/trade_disputes',
  ofSide((c, trade) => c.json(trade.dispute ? [trade.dispute] : [])),
);

p2pTrades.post(
  '/trades/:id/trade_disputes',
  ofSide((c, trade) => {
    const dispute = openDispute(trade, c.get('person'));
    return typeof dispute === 'string' ? c.json(refused(dispute), 422) : c.json(dispute, 201);
  }),
);

p2pTrades.get(
  '/trades/:id/chats',
  ofSide((c, trade) => c.json(readChat(trade, c.get('person')))),
);

p2pTrades.post(
  '/trades/:id/chats',
  ofSide(async (c, trade) => {
    const { message } = await c.req.json<{ message?: string }>();
    // The trim only tests for blankness: "  " is refused, while " hi " is passed on with its
    // spaces.
    return message?.trim()
      ? c.json(writeInChat(trade, c.get('person'), { message }), 201)
      : c.json(refused('Message is missing'), 422);
  }),
);

p2pTrades.post(
  '/trades/:id/chats/upload_attachment',
  ofSide(async (c, trade) => {
    const file = (await c.req.formData()).get('file');
    // A form field can also be plain text or absent, so this check rules out both a string and
    // null before the picture is kept.
    if (!(file instanceof File)) return c.json(refused('File is missing'), 422);
    return c.json(writeInChat(trade, c.get('person'), { attachment_url: await keepPicture(file) }), 201);
  }),
);

p2pTrades.patch(
  '/trades/:id/chats/update_read_messages',
  ofSide((c) => c.body(null, 204)),
);

p2pTrades.post('/reviews', async (c) => {
  const review = await c.req.json<P2PReviewForm>();
  const problem = reviewTrade(c.get('person'), review);
  return problem ? c.json(refused(problem), 422) : c.json({ success: true }, 201);
});

/** The pictures of the chats, which the web app serves. */
export const chatPictures = new Hono().get('/:name', (c) => {
  const picture = keptPicture(c.req.param('name'));
  return picture ? c.body(picture.content, 200, { 'content-type': picture.type }) : c.notFound();
});
