/*
 * Sells agent names, from the check of a name to the finished purchase. `startCheckout` stores a
 * checkout for the person under its id, with either a code reference for paying from the balance
 * or a USDC address and amount for paying from outside. `confirmByCode` and `confirmByHash` look
 * it up by that id, each accepts only its own kind, and both end in `finish`. The status of the
 * purchase links the steps: starting again for the same name fails the older unpaid purchase, and
 * a completed one can be confirmed again without a second charge.
 */
import type {
  AgentBalancePlan,
  AgentCheckoutRequest,
  AgentCheckoutStart,
  AgentCheckoutState,
  AgentNameCheck,
  BalanceConfirmation,
} from '@/agent/core/data/records/agents';
import { brandIn, premiumNames } from './agentNames';
import { credit, mainWalletOf, record, round6, spendable, transactionId, type LedgerWallet } from './ledger';
import { planConversion } from './payouts';
import { allPeople } from './people';
import { shareOfPerson, type Person } from './person';
import { beginPurchase, completePurchase, isNameTaken, purchasesOf, type Purchase } from './purchases';
import { SWAP_RATE, tokenBySymbol } from './tokens';
import { askForCode, refuseCode } from './transferCodes';
import { addressFor, hasReceived, TOKENS, transferByHash } from './usdcDeposits';

export const USDC_FEE = 0.1;

/**
 * Raised before use, so the first deposit account is 0.0.800001. The counter is shared by all
 * people, which keeps these accounts distinct.
 */
let lastAccount = 800_000;

interface Checkout {
  purchase: Purchase;
  /** The reference of the code that confirms a payment from the balance, … */
  transactionRef?: string;
  /** … or the payment that has to arrive from outside. */
  usdc?: { chain: string; address: string; amount: string };
}

const checkoutsOf = shareOfPerson<Map<string, Checkout>>(() => new Map());

/** Names that nobody can buy. */
const RESERVED = ['agent-admin', 'agent-support'];

/**
 * The buyer's own pending purchases don't count, because the buyer may start over with the same
 * name.
 */
const isHeldForOthers = (name: string, buyer: Person) =>
  allPeople().some(
    (person) =>
      person !== buyer &&
      purchasesOf(person).some(({ vanityName, status }) => vanityName === name && status === 'pending'),
  );

/**
 * The first reason that applies wins. A brand doesn't make a name unavailable; it only adds the
 * trademark fields to the answer.
 */
export const checkName = (person: Person, name: string): AgentNameCheck => {
  if (RESERVED.includes(name.toLowerCase())) {
    return { available: false, name, reason: 'This name is reserved.' };
  }
  if (isHeldForOthers(name, person)) return { available: false, name, heldForCheckout: true };
  if (premiumNames.includes(name)) return { available: false, name, reason: 'This is a premium name.' };
  const matchedBrand = brandIn(name);
  return {
    available: !isNameTaken(name, person),
    name,
    ...(matchedBrand ? { isTrademark: true, matchedBrand } : null),
  };
};

/**
 * Only a payment from outside can have arrived while the purchase is still pending; a checkout
 * from the balance never counts as paid here.
 */
const isPaid = ({ usdc }: Checkout) => usdc !== undefined && hasReceived(usdc.address);

/** Drops the person's own unpaid purchases of a name, so that a new one can begin. */
export const dropUnpaid = (person: Person, name: string) => {
  for (const checkout of checkoutsOf(person).values()) {
    const { purchase } = checkout;
    if (purchase.vanityName === name && purchase.status === 'pending' && !isPaid(checkout)) {
      purchase.status = 'failed';
    }
  }
};

const subjectOf = ({ checkoutId }: Purchase) => `agent ${checkoutId}`;

/** Begins a purchase, which holds the name for the person until it is paid; nothing when the name is taken. */
export const startCheckout = (
  person: Person,
  { vanityName, paymentMethod, chain = 'hedera' }: AgentCheckoutRequest,
): AgentCheckoutStart | undefined => {
  // This has to come before the check below, which is asked without the person: an abandoned
  // attempt of their own should not stand in the way of a new one.
  dropUnpaid(person, vanityName);
  if (isNameTaken(vanityName)) return undefined;
  const purchase = beginPurchase(person, { vanityName });
  const { checkoutId, priceUsd } = purchase;
  const checkouts = checkoutsOf(person);
  if (paymentMethod === 'balance') {
    const told = `Use this code to pay $${priceUsd} for ${vanityName}:`;
    // The subject ties the code to this purchase. `confirmByCode` has to build the same subject
    // from the same checkout id when it checks the code.
    const { transactionRef, emailSentTo } = askForCode(person, subjectOf(purchase), told);
    checkouts.set(checkoutId, { purchase, transactionRef });
    return { checkoutId, otpSentTo: emailSentTo };
  }
  const isPolygon = chain === 'polygon';
  const address = isPolygon ? addressFor('polygon', checkoutId) : `0.0.${++lastAccount}`;
  // The last decimals are different for each order, so that a payment can be told from others.
  const amount = (Number(priceUsd) + USDC_FEE + (100 + checkouts.size) / 1e6).toFixed(6);
  // With a price of 9.95 and no earlier checkout, the amount is 9.95 + 0.1 + 0.0001, thus
  // 10.050100; with one earlier checkout it is 10.050101. It is kept as text so that all six
  // decimals show.
  checkouts.set(checkoutId, { purchase, usdc: { chain, address, amount } });
  return {
    checkoutId,
    chain,
    usdcAmount: amount,
    depositAddress: address,
    token: isPolygon ? { contractAddress: TOKENS.polygon!.contractAddress } : undefined,
  };
};

const dollars = tokenBySymbol('USDq')!.tokenId;

/**
 * Adds to the conversion plan what the payer has to see: the USDq at hand and the fee of each
 * swap, which is 0 from USDC and `SWAP_RATE` as a percentage from other tokens.
 */
const planFor = (wallet: LedgerWallet, price: number): AgentBalancePlan => {
  const { legs, ...plan } = planConversion(wallet, price);
  return {
    ...plan,
    needsSwap: legs.length > 0,
    targetAmount: String(price),
    usdqAvailable: String(spendable(wallet, dollars)),
    legs: legs.map((leg) => ({
      ...leg,
      swapFeePercent: leg.fromToken === 'USDC' ? 0 : SWAP_RATE * 100,
    })),
  };
};

export const planCheckout = (person: Person, checkoutId: string): AgentBalancePlan | undefined => {
  const checkout = checkoutsOf(person).get(checkoutId);
  const wallet = mainWalletOf(person);
  return checkout && wallet && planFor(wallet, Number(checkout.purchase.priceUsd));
};

interface Refusal {
  status: 400 | 403 | 404 | 409 | 422 | 429;
  message: string;
}

type Confirmation = { state: AgentCheckoutState } | Refusal;

const refused = (status: Refusal['status'], message: string): Refusal => ({ status, message });

/**
 * Also runs for purchases that are already completed, so `completePurchase` has to cope with being
 * called again.
 */
const finish = (person: Person, purchase: Purchase): Confirmation => {
  const { address } = completePurchase(person, purchase);
  return { state: { status: 'completed', vanityName: purchase.vanityName, walletAddress: address } };
};

/**
 * Takes the price out of a wallet, from other tokens if there is too little USDq; answers whether there was
 * enough.
 */
const takePrice = (
  wallet: LedgerWallet,
  price: number,
  { autoSwap, swapSelections = [] }: BalanceConfirmation,
) => {
  const { coverable, legs = [] } = planFor(wallet, price);
  // True as well when there are no legs, so enough USDq needs no consent. Otherwise the payer must
  // have selected each token that would be swapped, and `autoSwap` must be set too.
  const isAgreed = legs.every(({ fromTokenId }) =>
    swapSelections.some(({ tokenId }) => tokenId === fromTokenId),
  );
  if (!coverable || (legs.length > 0 && !(autoSwap && isAgreed))) return false;
  // Nothing is taken before this line, so a refusal leaves the wallet as it was.
  for (const { fromTokenId, fromAmount } of legs) credit(wallet, fromTokenId, -Number(fromAmount));
  const converted = legs.reduce((sum, { toUsdq }) => sum + Number(toUsdq), 0);
  // One entry covers both the swapped USDq coming in and the price going out. If the legs bring 6
  // for a price of 9.95, the USDq balance changes by -3.95; without legs it changes by -9.95.
  credit(wallet, dollars, round6(converted - price));
  return true;
};

/** Pays from the balance. The same code pays once, however often it comes. */
export const confirmByCode = (person: Person, id: string, request: BalanceConfirmation): Confirmation => {
  const checkout = checkoutsOf(person).get(id);
  const wallet = mainWalletOf(person);
  if (!checkout?.transactionRef || !wallet) return refused(404, 'Unknown checkout');
  const { purchase, transactionRef } = checkout;
  // Stands before the code check and the charge, so that a repeated call gets the same success and
  // takes no money.
  if (purchase.status === 'completed') return finish(person, purchase);
  // `dropUnpaid` sets this status when the person starts again for the same name.
  if (purchase.status !== 'pending') return refused(409, 'A newer code has been sent. Use that one.');
  const refusal = refuseCode(person, transactionRef, request.otp, subjectOf(purchase));
  // The status depends on the wording: a message with "locked" becomes 429 and any other 403, so a
  // change to that text in `refuseCode` changes the answer here.
  if (refusal) return refused(refusal.message.includes('locked') ? 429 : 403, refusal.message);
  const price = Number(purchase.priceUsd);
  if (!takePrice(wallet, price, request)) return refused(400, 'Insufficient USDq balance');
  record(person, {
    transactionId: transactionId(wallet.address),
    type: 'transfer',
    category: 'Transfer',
    direction: 'outgoing',
    tokenId: dollars,
    amount: String(price),
    status: 'completed',
    memo: purchase.vanityName,
    fromAccountId: wallet.address,
    toAccountId: '0.0.900',
  });
  return finish(person, purchase);
};

/** Checks whether a transaction pays for a name. The same hash may be sent again, but pays only once. */
export const confirmByHash = (person: Person, id: string, hash: string): Confirmation => {
  const checkout = checkoutsOf(person).get(id);
  if (!checkout?.usdc) return refused(404, 'Unknown checkout');
  const { purchase, usdc } = checkout;
  const transfer = transferByHash(hash);
  // A repeat is recognised by the mark that the first success left on the transfer. It must be
  // answered before the checks below, which would count another look.
  if (purchase.status === 'completed' && transfer?.deposit === id) return finish(person, purchase);
  if (!transfer) return refused(422, "We couldn't find this transaction");
  if (transfer.deposit && transfer.deposit !== id) {
    return refused(409, 'This transaction has paid another order');
  }
  // The amount must match exactly, down to the last decimals that set this order apart; paying
  // more is refused too.
  if (transfer.address !== usdc.address || transfer.amount !== Number(usdc.amount)) {
    return refused(422, "This transaction doesn't match your order");
  }
  // Only looks that pass the checks above count. On Polygon the first one is refused as too early
  // and the second goes through; on other chains the first is enough.
  transfer.looks += 1;
  if (usdc.chain === 'polygon' && transfer.looks === 1) return refused(422, 'Not enough confirmations yet');
  // Marks the transfer as spent on this checkout, which is what makes another order's attempt end
  // in 409.
  transfer.deposit = id;
  return finish(person, purchase);
};
