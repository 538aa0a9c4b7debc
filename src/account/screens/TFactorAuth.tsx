/*
 * Collects a six-digit code from on-screen keys, a hardware keyboard or the clipboard, and sends
 * it as soon as the sixth digit is in. The three ways of entry meet in `changeCode`, which stores
 * the code and starts `verifyCode`. An accepted code marks the second factor as passed, starts
 * push registration and opens home. A refused one empties the boxes and shakes them, while a
 * locked account gets a message whose closing leaves the account. The busy flag blocks typing,
 * pasting and the back button while an answer is awaited.
 */
import { useIsFocused } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useLayoutEffect, useState } from 'react';
import { Animated, ScrollView, StatusBar, StyleSheet, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { rememberSession } from '@/core/auth/confirmSession';
import { leaveAccount } from '@/core/auth/leaveAccount';
import { TokenStorage } from '@/core/auth/tokenStorage';
import { digitsOf } from '@/core/data/digitsOf';
import { userApi } from '@/core/data/userApi';
import { failureBody } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { logger } from '@/core/logging/logger';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { pushNotificationService } from '@/core/push/pushNotificationService';
import { resolveHomeRoute } from '@/core/state/appMode';
import { panelHeight, wp } from '@/core/theme/size';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { onBackPress } from '@/platform/backButton';
import { clipboard } from '@/platform/clipboard';
import { haptics } from '@/platform/haptics';
import { HOLD_AFTER_WAIT_MS, holdTapsBriefly } from '@/platform/heldTaps';
import { Ionicons } from '@/platform/Ionicons';
import { onKeyPress } from '@/platform/keyPresses';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { TwoFacAcctLockMessage } from '../components/TwoFacAcctLockMessage';
import { codeFailureText } from '../rules/codeFailure';

const CODE_LENGTH = 6;
/**
 * Laid out three to a row by the key width of a third. The empty entry becomes a blank cell, which
 * keeps 0 in the middle of the last row.
 */
const KEYS = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '', '0', 'back'];
/**
 * Sideways offsets taken in turn, 100 ms apiece, so a shake lasts about 400 ms. The last must be
 * 0, or the boxes would come to rest out of place.
 */
const SHAKE = [10, -10, 10, 0];
const SHAKE_STEP_MS = 100;

/** The second step of a sign-in: the code of the user's authenticator app. */
export const TFactorAuth = () => {
  const navigation = useAppNavigation();
  const isFocused = useIsFocused();
  const { showAlert, whenInFront } = useScreen();
  const runOnce = useOneAtATime();

  const [code, setCode] = useState('');
  const [isWrong, setWrong] = useState(false);
  const [isBusy, setBusy] = useState(false);
  const [isLocked, setLocked] = useState(false);
  // The initializer function makes one animated value for the life of the screen; a new one on a
  // render would cut the boxes off from a running shake.
  const [offset] = useState(() => new Animated.Value(0));

  useEffect(() => {
    if (!isWrong) return;
    haptics.error();
    haptics.heavy();
    const steps = SHAKE.map((toValue) =>
      Animated.timing(offset, { toValue, duration: SHAKE_STEP_MS, useNativeDriver: true }),
    );
    // Clearing the flag at the end removes the red boxes and also arms the next shake: the effect
    // runs on a change of `isWrong`, so a second refusal has to find it false.
    Animated.sequence(steps).start(() => setWrong(false));
  }, [isWrong, offset]);

  const reportFailure = (failure: unknown) => {
    logger.error('2FA verification error:', failure);
    // Busy is lifted here and not on success, so the overlay stays up while home is being opened.
    setBusy(false);
    // A lock returns early: it has its own message, so there is no shake and no alert on top of
    // it.
    if (failureBody(failure)?.type === 'account_locked') {
      setLocked(true);
      return;
    }
    setWrong(true);
    setCode('');
    showAlert('Verification Failed', codeFailureText(failure));
  };

  // Takes the digits as an argument because `code` in this closure is still the value of the last
  // render: when the sixth digit arrives it holds five.
  const verifyCode = (digits: string) =>
    runOnce(async () => {
      setBusy(true);
      // Taken before the request goes out, so that the check after the answer concerns the session
      // the code was sent under.
      const isStillHeld = await rememberSession();
      try {
        await userApi.verifyTwoFactor(digits);
        // The mark that the second factor was passed must not spare the next person that step.
        if (!(await isStillHeld())) return;
        await TokenStorage.markTwoFactorPassed();
        // Not awaited, so a slow registration does not hold the person back from home.
        void pushNotificationService.registerForPushNotificationsAsync();
        const home = await resolveHomeRoute();
        whenInFront(() => {
          haptics.success();
          holdTapsBriefly(HOLD_AFTER_WAIT_MS);
          navigation.navigate(home);
        });
      } catch (failure) {
        whenInFront(() => reportFailure(failure));
      }
    });

  const changeCode = (next: string) => {
    // An unchanged code stops here, so pasting the same digits again gives no second buzz and no
    // second request.
    if (next === code) return;
    setCode(next);
    // Sends at exactly six: '12345' and then '6' sends '123456'. Deleting down to nothing falls
    // through both branches and gives no selection tick.
    if (next.length === CODE_LENGTH) {
      haptics.light();
      void verifyCode(next);
    } else if (next) {
      haptics.selection();
    }
  };

  const handlePress = (digit: string) => {
    // The keypad is disabled while busy, but hardware keys come straight here, so the guard is
    // needed in this place too. It also drops a seventh digit.
    if (!isBusy && code.length < CODE_LENGTH) changeCode(code + digit);
  };

  const handleDelete = () => {
    if (isBusy || !code) return;
    haptics.light();
    changeCode(code.slice(0, -1));
  };

  const handlePaste = async () => {
    try {
      const text = await clipboard.read();
      // Longer content is cut to its first six digits, so '12345678' is entered as '123456'. Fewer
      // than six are filled in without being sent, and the rest can be typed.
      const digits = digitsOf(text).slice(0, CODE_LENGTH);
      if (!text) showAlert('Clipboard Empty', 'No code found to paste.');
      else if (!digits) showAlert('Invalid Content', 'No numbers found in clipboard.');
      else {
        haptics.medium();
        // The pasted digits replace what was typed instead of being added to it, so the length
        // cannot pass six.
        changeCode(digits);
      }
    } catch (failure) {
      logger.error('Clipboard error:', failure);
      showAlert('Error', 'Could not access clipboard.');
    }
  };

  const handleExitPress = () => {
    showAlert('Cancel Authentication', 'If you go back, you will need to log in again. Continue?', [
      { text: 'Stay Here', style: 'cancel' },
      {
        text: 'Go Back',
        style: 'destructive',
        isWayOut: true,
        // The account is left only once the person confirms; the other button merely closes the
        // question.
        onPress: () => void leaveAccount('Login'),
      },
    ]);
  };

  // There is no dependency list on purpose: the handler is registered anew after each render, so
  // it sees the current `isBusy`. Returning true marks the press as handled, which also swallows
  // it without a question while a code is being checked.
  useEffect(() => {
    if (!isFocused) return undefined;
    return onBackPress(() => {
      if (!isBusy) handleExitPress();
      return true;
    });
  });

  // Before the screen can be seen: whoever types at once loses no digit.
  useLayoutEffect(() => {
    if (!isFocused) return undefined;
    // Renewed after each render like the back handler, because `handlePress` adds to the `code` of
    // its own render. With a handler kept from the first render, typing 1 and then 2 would give
    // '2' and not '12'.
    return onKeyPress((key) => {
      // The pattern accepts a single digit and nothing else, so keys such as Enter or letters are
      // ignored.
      if (key === 'Backspace') handleDelete();
      else if (/^\d$/.test(key)) handlePress(key);
    });
  });

  const renderKey = (key: string) => {
    if (!key) return <View key="blank" style={styles.key} />;
    const isBackspace = key === 'back';
    return (
      <TouchableOpacity
        key={key}
        role="button"
        aria-label={isBackspace ? 'Delete' : key}
        disabled={isBusy}
        style={[styles.key, isBusy && styles.faded]}
        onPress={() => (isBackspace ? handleDelete() : handlePress(key))}
      >
        {isBackspace ? (
          <Ionicons name="backspace-outline" size={26} color="#FFFFFF" />
        ) : (
          <Text style={styles.digit}>{key}</Text>
        )}
      </TouchableOpacity>
    );
  };

  // The boxes show dots and the label tells a count, so the digits themselves are not displayed.
  // With three entered, places 0 to 2 hold dots and place 3 has the bright border; with six, no
  // box is marked as next.
  return (
    <LinearGradient colors={['#1a2151', '#2d3a8c']} style={styles.fill}>
      {isFocused ? <StatusBar barStyle="light-content" /> : null}
      <SafeAreaView style={styles.fill}>
        <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.page}>
          <TouchableOpacity role="button" aria-label="Cancel" style={styles.exit} onPress={handleExitPress}>
            <Ionicons name="exit-outline" size={26} color="#FFFFFF" />
          </TouchableOpacity>
          <Text role="heading" style={styles.title}>
            Two-Factor Authentication
          </Text>
          <Text style={styles.text}>Enter the 6-digit code from your authenticator app</Text>
          <Animated.View
            role="img"
            aria-label={`${code.length} of ${CODE_LENGTH} digits entered`}
            style={[styles.boxes, { transform: [{ translateX: offset }] }]}
          >
            {Array.from({ length: CODE_LENGTH }, (_, place) => (
              <View
                key={place}
                style={[styles.box, place === code.length && styles.nextBox, isWrong && styles.wrongBox]}
              >
                {place < code.length ? <View style={styles.dot} /> : null}
              </View>
            ))}
          </Animated.View>
          <TouchableOpacity
            role="button"
            disabled={isBusy}
            style={styles.paste}
            onPress={() => void handlePaste()}
          >
            <Ionicons name="clipboard-outline" size={18} color="#FFFFFF" />
            <Text style={styles.pasteText}>Paste Code</Text>
          </TouchableOpacity>
          <View style={styles.keypad}>{KEYS.map(renderKey)}</View>
          <Text style={styles.help}>Open your authenticator app to view your verification code</Text>
        </ScrollView>
      </SafeAreaView>
      {isBusy ? (
        <View style={styles.overlay} role="progressbar" aria-label="Checking">
          <ActivityIndicator size="large" color="#FFFFFF" />
        </View>
      ) : null}
      <TwoFacAcctLockMessage
        visible={isLocked && isFocused}
        onClose={() => {
          // The message is hidden first, so it does not stay over the screen while the account is
          // being left.
          setLocked(false);
          void leaveAccount('Splash');
        }}
      />
    </LinearGradient>
  );
};

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { flexGrow: 1, alignItems: 'center', paddingHorizontal: 24 },
  exit: {
    alignSelf: 'flex-end',
    alignItems: 'center',
    justifyContent: 'center',
    width: 48,
    height: 48,
  },
  title: {
    marginTop: panelHeight(3),
    color: '#FFFFFF',
    fontFamily: 'MontserratBold',
    fontSize: wp(5.8),
    textAlign: 'center',
  },
  text: {
    marginTop: panelHeight(1),
    color: '#C7D2FE',
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
  },
  boxes: { flexDirection: 'row', gap: 8, marginTop: panelHeight(4) },
  box: {
    width: 45,
    height: 55,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: 'rgba(255, 255, 255, 0.25)',
    borderRadius: 10,
    backgroundColor: 'rgba(255, 255, 255, 0.08)',
  },
  nextBox: { borderColor: '#FFFFFF' },
  wrongBox: { borderColor: '#F87171', backgroundColor: 'rgba(248, 113, 113, 0.25)' },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: '#FFFFFF' },
  paste: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    marginTop: panelHeight(3),
    paddingHorizontal: 20,
    borderRadius: 22,
    backgroundColor: 'rgba(255, 255, 255, 0.15)',
  },
  pasteText: { marginLeft: 8, color: '#FFFFFF', fontSize: 15, fontWeight: '600' },
  keypad: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    width: '100%',
    maxWidth: 300,
    marginTop: 'auto',
    paddingTop: 8,
  },
  key: {
    width: '33.33%',
    height: Math.min(72, panelHeight(9)),
    alignItems: 'center',
    justifyContent: 'center',
  },
  faded: { opacity: 0.5 },
  digit: { color: '#FFFFFF', fontSize: 28, fontWeight: '500' },
  help: {
    marginVertical: panelHeight(2),
    color: '#C7D2FE',
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
  },
  overlay: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(10, 14, 40, 0.6)',
  },
});
