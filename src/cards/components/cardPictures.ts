import type { ImageSourcePropType } from 'react-native';

/** The faces of the cards; the plastic one stands upright. */
export const cardPictures = {
  metalBlack: require('../../../assets/images/cards/card1.png') as ImageSourcePropType,
  metalGold: require('../../../assets/images/cards/card2.png') as ImageSourcePropType,
  metalSilver: require('../../../assets/images/cards/card4.png') as ImageSourcePropType,
  plastic: require('../../../assets/images/cards/new_card1.png') as ImageSourcePropType,
  virtual: require('../../../assets/images/cards/virtual-card-image.png') as ImageSourcePropType,
};
