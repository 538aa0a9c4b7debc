/** The option that lets the merchant type an answer. */
export const OTHER = 'Other';

/**
 * These texts are also the stored answers. If one is reworded, formFromStore shows stores that
 * hold the old text as "Other" with that text typed in.
 */
export const HEARD_OPTIONS = [
  'Search (Google)',
  'X (Twitter)',
  'Instagram',
  'TikTok',
  'YouTube',
  'LinkedIn',
  'A friend or colleague',
  'A QuimbelSarnix team member',
  'Blog / article',
  OTHER,
];

/**
 * Two values have rules tied to them: toggleCart looks for "none", and the request body sends the
 * typed software only when "other" is chosen. That "other" is in small letters, unlike OTHER.
 */
export const CART_OPTIONS = [
  { value: 'shopify', label: 'Shopify' },
  { value: 'woocommerce', label: 'WooCommerce' },
  { value: 'instacart', label: 'Instacart' },
  { value: 'wordpress', label: 'WordPress' },
  { value: 'none', label: 'None' },
  { value: 'other', label: 'Other' },
];

/**
 * The first text of each pair is the value that a store keeps, so changing it has the same effect
 * as rewording an answer in HEARD_OPTIONS. The second is only a hint and can change freely.
 */
const INDUSTRIES: [value: string, hint: string][] = [
  ['AI & Autonomous Agents', 'AI startups, LLM providers, AI workforce'],
  ['Aerospace & Defense', 'GovTech, high-value procurement'],
  ['Automotive & Mobility', 'Autonomous fleets, ride-sharing, smart car tech'],
  ['B2B Services & Agencies', 'Consulting, marketing agencies, staff augmentation'],
  ['BioTech & Life Sciences', 'R&D labs, pharmaceutical distribution'],
  ['Capital Markets & Trading', 'Hedge funds, algorithmic trading, wealth management'],
  ['Creator Economy & Social', 'Influencer networks, content creation platforms'],
  ['Crypto, Web3 & Blockchain', 'Exchanges, DeFi protocols, NFT infrastructure'],
  ['Cybersecurity & DevSecOps', 'Security software, code monitoring, network defense'],
  ['Data & Analytics Infrastructure', 'Data warehouses, vector databases, scraping tools'],
  ['E-commerce & Digital Retail', 'Direct-to-consumer brands, global retail'],
  ['EdTech & Online Learning', 'LMS platforms, bootcamps, automated tutoring'],
  ['Energy & GreenTech', 'Carbon accounting, solar grid networks, automated utility trading'],
  ['Financial Services & InsurTech', 'Neobanks, lending platforms, digital insurance'],
  ['Gaming & Esports', 'In-game economies, streaming platforms, game studios'],
  ['Gig Economy & Marketplaces', 'Freelance platforms, multi-vendor marketplaces'],
  ['Hardware, IoT & Robotics', 'Connected devices, micro-transaction hardware'],
  ['Healthcare & HealthTech', 'Telemedicine, automated medical billing, EHR providers'],
  ['Individual Developer', 'Independent builders, sandbox testers, open-source contributors'],
  ['Logistics & Supply Chain', 'Freight forwarding, automated warehouse systems'],
  ['Manufacturing & Industrial', 'Factory automation, heavy equipment, supply procurement'],
  ['Media, Advertising & AdTech', 'Programmatic advertising networks, digital publishers'],
  ['Non-Profit & Philanthropy', 'Micro-donations, automated grant distribution'],
  ['Real Estate & PropTech', 'Property management software, automated rent escrow'],
  ['SaaS & Cloud Infrastructure', 'B2B software, cloud hosting, API providers'],
  ['Social Media Influencer', 'Content creators, brand partners, independent streamers'],
  ['Tech Company', 'General technology firms, hardware builders, IT enterprises'],
  ['Telecommunications & 5G', 'Bandwidth routing, cellular networks'],
  ['Travel & Hospitality', 'OTA platforms, booking engines, fractional stays'],
  ['Wholesale & B2B Distribution', 'Bulk materials, supply networks'],
  [OTHER, 'Any sector not listed above'],
];

export const INDUSTRY_OPTIONS = INDUSTRIES.map(([value, hint]) => ({ value, hint }));

/** The chosen option, or the text that was typed for "Other". */
export const effective = (option: string, other: string) => (option === OTHER ? other.trim() : option);

/**
 * The main currency is one of the selected ones, or empty when none is selected.
 */
interface CurrencyChoice {
  selected: string[];
  primary: string;
}

/** Adds or removes a currency. The last one cannot be removed, and one of them is always the main one. */
export const toggleCurrency = (selected: string[], primary: string, symbol: string): CurrencyChoice => {
  // Choosing the only selected currency again gives back the same array, not a copy.
  if (selected.length === 1 && selected[0] === symbol) return { selected, primary };
  // Both branches make a new array and leave the given one as it was. A new currency goes to the
  // end, so the list keeps the order of choosing.
  const next = selected.includes(symbol) ? selected.filter((each) => each !== symbol) : [...selected, symbol];
  // The main currency stays while it is still selected. Removing USDq from USDq and NGNq, with
  // USDq as the main one, makes NGNq the main one.
  return { selected: next, primary: next.includes(primary) ? primary : (next[0] ?? '') };
};

/**
 * Must equal the value of the "None" entry in CART_OPTIONS.
 */
const NONE = 'none';

/** Adds or removes a web shop's software; "None" removes all others. */
export const toggleCart = (list: string[], value: string): string[] => {
  // Choosing "None" a second time leaves an empty list, which means no answer, not "None".
  if (value === NONE) return list.includes(NONE) ? [] : [NONE];
  // Both "None" and the chosen value are taken out. The value is then added again only if it was
  // not there before, so "none" followed by "wordpress" gives just "wordpress".
  const others = list.filter((each) => each !== NONE && each !== value);
  return list.includes(value) ? others : [...others, value];
};
