/** The seven faces that styles can use, by the names of `Fonts`. */
export const fontFiles = {
  MontserratExtraBold: require('@expo-google-fonts/montserrat/800ExtraBold/Montserrat_800ExtraBold.ttf'),
  MontserratBold: require('@expo-google-fonts/montserrat/700Bold/Montserrat_700Bold.ttf'),
  MontserratSemiBold: require('@expo-google-fonts/montserrat/600SemiBold/Montserrat_600SemiBold.ttf'),
  MontserratMedium: require('@expo-google-fonts/montserrat/500Medium/Montserrat_500Medium.ttf'),
  MontserratRegular: require('@expo-google-fonts/montserrat/400Regular/Montserrat_400Regular.ttf'),
  MontserratLight: require('@expo-google-fonts/montserrat/300Light/Montserrat_300Light.ttf'),
  MontserratThin: require('@expo-google-fonts/montserrat/100Thin/Montserrat_100Thin.ttf'),
};
