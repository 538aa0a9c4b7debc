/** The seven faces that the start-up loads, by the names that styles use. */
export const Fonts = {
  MontserratExtraBold: 'MontserratExtraBold',
  MontserratBold: 'MontserratBold',
  MontserratSemiBold: 'MontserratSemiBold',
  MontserratMedium: 'MontserratMedium',
  MontserratRegular: 'MontserratRegular',
  MontserratLight: 'MontserratLight',
  MontserratThin: 'MontserratThin',
} as const;
