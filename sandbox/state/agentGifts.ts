import { ledgerOf, openAgent, type GivenAgent, type LedgerWallet } from './ledger';
import { sendMail } from './mails';
import { shareOfPerson, type Person } from './person';

interface Gift {
  wallet: LedgerWallet;
  /** The e-mail address of the person who may claim the agent. */
  to: string;
}

/** The agents that nobody has claimed yet, newest first. */
let gifts: Gift[] = [];

/** Makes the agents that a person is given from the start, by the field `gifts`. */
const addFirstGifts = shareOfPerson((person, given) => {
  const agents = (given.gifts as GivenAgent[] | undefined) ?? [];
  gifts.push(...agents.map((agent) => ({ wallet: openAgent(person, agent), to: person.email })));
  return true;
});

export const giftsTo = (person: Person) => {
  addFirstGifts(person);
  return gifts.filter(({ to }) => to === person.email);
};

export const giftsFrom = (person: Person) => gifts.filter(({ wallet }) => wallet.owner === person);

export const isWaitingAsGift = (name: string) => gifts.some(({ wallet }) => wallet.agentName === name);

/** Gives an agent away: it leaves its owner at once, with all its money, and waits for the receiver. */
export const giveAway = (wallet: LedgerWallet, to: string) => {
  const ledger = ledgerOf(wallet.owner);
  ledger.wallets = ledger.wallets.filter((each) => each !== wallet);
  gifts.unshift({ wallet, to });
  const { agentName, owner } = wallet;
  sendMail({
    to,
    subject: 'An agent wallet is waiting for you',
    text: `${owner.firstName} ${owner.lastName} sent you ${agentName}. Sign in with this address to claim it.`,
  });
};

export const claimGift = (person: Person, { wallet }: Gift) => {
  gifts = gifts.filter((gift) => gift.wallet !== wallet);
  wallet.owner = person;
  wallet.agent = { ...wallet.agent, claimedAt: new Date().toISOString() };
  ledgerOf(person).wallets.push(wallet);
};
