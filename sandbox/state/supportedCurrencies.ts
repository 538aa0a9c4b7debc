/**
 * The currencies that the partners take. Where an entry names no countries, its currency decides on them. In
 * all other countries only cash or a crypto wallet is left.
 */
export const supportedCurrencies = [
  { currency: 'USD', countries: ['US'], partners: ['owlpay'], min: 10, max: 5000 },
  { currency: 'KES', countries: ['KE'], partners: ['yellowcard'], min: 500, max: 300_000 },
  { currency: 'NGN', countries: ['NG'], partners: ['yellowcard'], min: 2000, max: 5_000_000 },
  { currency: 'GHS', countries: ['GH'], partners: ['yellowcard'], min: 50, max: 40_000 },
  { currency: 'ZAR', countries: ['ZA'], partners: ['owlpay', 'yellowcard'], min: '100', max: '90000' },
  { currency: 'BWP', countries: ['BW'], partners: ['owlpay', 'yellowcard'], min: 100, max: 60_000 },
  { currency: 'XOF', countries: ['BJ', 'CI', 'SN', 'TG'], partners: ['yellowcard'], min: 1000 },
  { currency: 'UGX', partners: ['yellowcard'], min: 5000, max: 0 },
  { currency: 'MXN', countries: [], partners: ['owlpay'] },
  { currency: 'USDC', partners: ['owlpay'] },
];
