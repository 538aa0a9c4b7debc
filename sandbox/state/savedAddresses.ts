import type { ContactWalletAddress } from '@/transfers/data/payoutRecords';
import { shareOfPerson } from './person';

let lastId = 0;

/** The outside wallets that a person has saved; `saved_addresses` may set its start. */
export const savedAddressesOf = shareOfPerson<ContactWalletAddress[]>((_person, given) =>
  ((given.saved_addresses as Partial<ContactWalletAddress>[] | undefined) ?? []).map((item) => ({
    id: String(++lastId),
    wallet_label: 'Savings',
    address: '0x8ba1f109551bD432803012645Ac136ddd64DBA72',
    chain: 'POL',
    coin: 'USDT',
    tag: '',
    ...item,
  })),
);
