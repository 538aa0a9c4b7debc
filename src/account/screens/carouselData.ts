/**
 * Holds the slides of a carousel, each a picture with one line of text, and the logo. The image
 * paths are literals because the bundler resolves `require` at build time.
 */
export const carouselData = [
  {
    id: 1,
    image: require('../../../assets/images/onboard/dashboard.png'),
    text: 'Keep your funds in a secure USD Digital Account',
  },
  {
    id: 2,
    image: require('../../../assets/images/onboard/debit-card.png'),
    text: 'Get Your USD Debit Card for seamless spending in over 200 countries',
  },
  {
    id: 3,
    image: require('../../../assets/images/onboard/trading.png'),
    text: 'Buy and Sell USD directly with traders',
  },
];

export const qsLogo = { image: require('../../../assets/images/app/qs-logo.png') };
