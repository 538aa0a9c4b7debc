import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { FlatList, Image, Text, useWindowDimensions, View, type ViewToken } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { isSessionRefused } from '@/core/auth/confirmSession';
import { leaveAccount } from '@/core/auth/leaveAccount';
import { isHalfSignedIn } from '@/core/auth/signedIn';
import { TokenStorage } from '@/core/auth/tokenStorage';
import { useAuth } from '@/core/auth/useAuth';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { logger } from '@/core/logging/logger';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useHoldAfterWait } from '@/core/navigation/useHoldAfterWait';
import { resolveHomeRoute } from '@/core/state/appMode';
import { hp, panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { PAGE_MARGIN } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { carouselData, qsLogo } from './carouselData';

const VISIBLE = { itemVisiblePercentThreshold: 50 };

/** The first screen: it takes a stored session home, and welcomes everybody else. */
export const Splash = () => {
  const navigation = useAppNavigation();
  const isInFront = useIsFocused();
  const { sessionStatus, user, validateToken } = useAuth();
  const decisions = useLatestOnly();
  // The home comes up by itself, also over a sign-in that was opened here.
  useHoldAfterWait(true);
  const [slide, setSlide] = useState(0);
  const [pictureHeight, setPictureHeight] = useState(panelHeight(50));
  const { width } = useWindowDimensions();
  const styles = useStyles(useSplashStyles);

  const leaveTo = (name: 'Login' | 'AgentTabs' | 'BottomNavigator') =>
    navigation.reset({ index: 0, routes: [{ name }] });

  /** Only a clear "no" of the server ends the session; a server out of reach does not. */
  const findWayOn = async (): Promise<() => unknown> => {
    const signOutToLogin = () => leaveAccount('Login');
    if (await isHalfSignedIn(user)) return signOutToLogin;
    try {
      await validateToken();
    } catch (failure) {
      if (isSessionRefused(failure)) return signOutToLogin;
      if (!(await TokenStorage.getTokens().catch(() => null))) return () => leaveTo('Login');
      logger.warn('Token validation unavailable; keeping session', failure);
    }
    const home = await resolveHomeRoute();
    return () => leaveTo(home);
  };

  /** Whether the person still waits for the session: here, or at the sign-in, before using it. */
  const isWaiting = () => {
    const front = navigation.getState().routes.at(-1);
    return front?.name === 'Splash' || (front?.name === 'Login' && !front.params);
  };

  const decide = useEffectEvent(async (isLatest: () => boolean) => {
    if (sessionStatus === 'expired') void leaveAccount('Login');
    if (sessionStatus !== 'authenticated') return;
    const goOn = await findWayOn();
    if (isLatest() && isWaiting()) goOn();
  });
  useEffect(() => {
    if (isInFront) void decide(decisions.start());
  }, [isInFront, sessionStatus, decisions]);

  const [showSlide] = useState(() => ({ viewableItems }: { viewableItems: ViewToken[] }) => {
    const first = viewableItems[0]?.index;
    if (first !== undefined && first !== null) setSlide(first);
  });

  return (
    <SafeAreaView style={styles.page}>
      <Image source={qsLogo.image} style={styles.logo} resizeMode="contain" alt="QuimbelSarnix" />
      <FlatList
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        style={styles.carousel}
        onLayout={({ nativeEvent }) => setPictureHeight(nativeEvent.layout.height)}
        data={carouselData}
        keyExtractor={({ id }) => String(id)}
        // A browser would measure the slides wrongly, and the caption would never change.
        getItemLayout={(_slides, index) => ({ length: width, offset: width * index, index })}
        viewabilityConfig={VISIBLE}
        onViewableItemsChanged={showSlide}
        renderItem={({ item }) => (
          <View style={[styles.slide, { width }]}>
            <Image
              source={item.image}
              style={{ width: wp(80), height: pictureHeight }}
              resizeMode="contain"
              aria-hidden
            />
          </View>
        )}
      />
      <Text style={styles.caption}>{carouselData[slide]?.text}</Text>
      <View
        accessible
        style={styles.dots}
        aria-label={`Slide ${slide + 1} of ${carouselData.length}`}
        role="img"
      >
        {carouselData.map(({ id }, index) => (
          <View key={id} style={[styles.dot, index === slide && styles.currentDot]} />
        ))}
      </View>
      <View style={styles.buttons}>
        <PrimaryButton
          title="Sign Up"
          buttonStyle={styles.button}
          onPress={() => navigation.navigate('Register')}
        />
        <SecondaryButton
          title="Login"
          buttonStyle={[styles.button, styles.login]}
          textStyle={styles.loginText}
          onPress={() => navigation.navigate('Login')}
        />
      </View>
    </SafeAreaView>
  );
};

const useSplashStyles = themed(({ colors, typography }) => ({
  page: { flex: 1, alignItems: 'center', backgroundColor: colors.background },
  logo: { width: 200, height: 40, marginTop: hp(3) },
  // The pictures give way where the system's bars or a large font take the room of the buttons.
  carousel: { flexGrow: 0, flexShrink: 1, width: '100%', height: panelHeight(50) },
  slide: { alignItems: 'center' },
  // The caption takes the room that is left, so that the dots below keep their place whatever its length.
  caption: {
    flexGrow: 1,
    minHeight: hp(6),
    marginTop: hp(1),
    paddingHorizontal: wp(8),
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
    lineHeight: typography.lineHeights.relaxed,
    textAlign: 'center',
  },
  dots: { flexDirection: 'row', alignItems: 'center', height: 12, marginTop: hp(1.5) },
  dot: { width: 8, height: 8, marginHorizontal: 4, borderRadius: 4, backgroundColor: colors.lightGray },
  // Only drawn larger: with a larger layout its neighbours would move at each slide.
  currentDot: { backgroundColor: colors.primary, transform: [{ scale: 1.5 }] },
  buttons: {
    width: '100%',
    paddingHorizontal: PAGE_MARGIN,
    paddingTop: hp(2),
    paddingBottom: hp(3),
  },
  button: { height: 50, marginVertical: hp(0.8), paddingVertical: 0 },
  login: { borderColor: colors.primary },
  loginText: { color: colors.primary },
}));
