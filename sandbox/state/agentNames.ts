/** The premium names, each of one word. */
const PREMIUM = [
  ...['Atlas', 'Nova', 'Orbit', 'Zenith', 'Falcon', 'Ember', 'Harbor', 'Quartz', 'Sable', 'Cobalt'],
  ...['Meadow', 'Cinder', 'Juniper', 'Marlin', 'Onyx', 'Pepper', 'Raven', 'Saffron', 'Topaz', 'Willow'],
];

const PREFIX = 'Agent-';

/** Names that belong to a brand: they can be bought by those who agree to its terms. */
const BRANDS: Record<string, string> = { cola: 'Example Cola', rocket: 'Rocket Shoes' };

export const premiumNames = PREMIUM.map((name) => PREFIX + name);

export const typeOfName = (vanityName: string) => (premiumNames.includes(vanityName) ? 'premium' : 'custom');

export const priceOfName = (vanityName: string) => (typeOfName(vanityName) === 'premium' ? 49.95 : 9.95);

export const brandIn = (vanityName: string) =>
  Object.entries(BRANDS).find(([word]) => vanityName.toLowerCase().includes(word))?.[1];
