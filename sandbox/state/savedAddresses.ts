import type { ContactWalletAddress, WalletDetails } from '@/transfers/data/payoutRecords';
import { shareOfPerson, type Person } from './person';

/** The coins that a saved address may be for, by chain. */
export const CHAINS: Record<string, string[] | undefined> = {
  POL: ['POL', 'USDC', 'USDT', 'VLTRN'],
  ETH: ['ETH', 'USDC', 'USDT'],
  BTC: ['BTC'],
  AVAXC: ['AVAX', 'USDC', 'USDT'],
  SOL: ['SOL', 'USDC'],
  XLM: ['XLM', 'USDC'],
};

let lastId = 0;
const nextId = () => String(++lastId);

/** The outside wallets that a person has saved; `saved_addresses` may set its start. */
export const savedAddressesOf = shareOfPerson<ContactWalletAddress[]>((_person, given) =>
  ((given.saved_addresses as Partial<ContactWalletAddress>[] | undefined) ?? []).map((item) => ({
    id: nextId(),
    wallet_label: 'Savings',
    address: '0x8ba1f109551bD432803012645Ac136ddd64DBA72',
    chain: 'POL',
    coin: 'USDT',
    tag: '',
    ...item,
  })),
);

/** Why an address cannot be saved; nothing when it can. */
const refusal = ({ wallet_label, address, chain = '', coin = '' }: Partial<WalletDetails>) => {
  if (!wallet_label || !address) return 'Label and address are required';
  return CHAINS[chain]?.includes(coin) ? undefined : `${coin} is not supported on ${chain}`;
};

/** Saves a new address, or changes the one with the given id; answers why it could not. */
export const saveAddress = (person: Person, given: Partial<WalletDetails>, id?: string) => {
  const { wallet_label, address, chain, coin, tag = '' } = given;
  const problem = refusal(given);
  if (problem) return problem;
  const saved = savedAddressesOf(person);
  const details = { wallet_label, address: address!, chain, coin, tag };
  const known = saved.find((item) => item.id === id);
  if (known) Object.assign(known, details);
  else if (id === undefined) saved.push({ id: nextId(), ...details });
  else return 'Address not found';
  return undefined;
};

export const deleteAddress = (person: Person, id: string): boolean => {
  const saved = savedAddressesOf(person);
  const place = saved.findIndex((item) => item.id === id);
  if (place >= 0) saved.splice(place, 1);
  return place >= 0;
};
