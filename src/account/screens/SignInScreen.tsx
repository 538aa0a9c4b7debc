import Ionicons from '@expo/vector-icons/Ionicons';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { Animated, Keyboard, Pressable, Text, TouchableOpacity, View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useLoginFlow, type LoginFlowResult } from '@/core/auth/useLoginFlow';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useAppNavigation } from '@/core/navigation/hooks';
import { resolveHomeRoute } from '@/core/state/appMode';
import { useCoreStore } from '@/core/state/coreStore';
import { hp, wp } from '@/core/theme/size';
import type { Theme } from '@/core/theme/theme';
import { useStyles, useTheme } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { Checkbox } from '@/ui/Checkbox';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { PrimaryInput } from '@/ui/PrimaryInput';
import { BlockedAccountModal } from '../components/BlockedAccountModal';
import { LockedAccountModal } from '../components/LockedAccountModal';
import { signInEmailError, signInFailure, signInPasswordError } from '../rules/signIn';

const HELP_LINKS = [
  ['Unlock my account', 'UnlockAccount'],
  ['Contact support', 'Support'],
  ['Confirm email', 'ConfirmEmail'],
] as const;

export const SignInScreen = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(useLoginStyles);
  const { colors } = useTheme();
  const { state, handlers } = useLoginFlow();
  const runOnce = useOneAtATime();
  const lastUsedEmail = useCoreStore(({ rememberMe }) => rememberMe.lastUsedEmail);

  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [remember, setRemember] = useState(false);
  const [errors, setErrors] = useState({ email: '', password: '' });
  const [isPasswordShown, setPasswordShown] = useState(false);
  const [focused, setFocused] = useState<'email' | 'password'>();
  const [scale] = useState(() => new Animated.Value(1));

  const { refreshBiometricFlag } = handlers;
  const [refreshFlag] = useState(() => refreshBiometricFlag);
  useFocusEffect(
    // The navigator runs it again whenever it is another function.
    useCallback(() => {
      setEmail(lastUsedEmail ?? '');
      setRemember(Boolean(lastUsedEmail));
      setPassword('');
      void refreshFlag();
    }, [lastUsedEmail, refreshFlag]),
  );

  const checkEmail = (text: string) => {
    const error = signInEmailError(text);
    setErrors((current) => ({ ...current, email: error }));
    return !error;
  };
  const checkPassword = (text: string) => {
    const error = signInPasswordError(text);
    setErrors((current) => ({ ...current, password: error }));
    return !error;
  };

  const goOn = async ({ requiresTwoFa, userData, tokens, email: usedEmail }: LoginFlowResult) => {
    if (requiresTwoFa && tokens && userData) {
      navigation.navigate('TwoFactor', { email: usedEmail, tokens, userData });
    } else {
      navigation.navigate(await resolveHomeRoute());
    }
  };

  const handleSignIn = () =>
    runOnce(async () => {
      const isComplete = [checkEmail(email), checkPassword(password)].every(Boolean);
      if (!isComplete) return;
      try {
        const result = await handlers.handleSignIn(email, password, remember);
        if (result) await goOn(result);
      } catch (failure) {
        showAlert(...signInFailure(failure));
      }
    });

  const handleBiometricLogin = () =>
    runOnce(async () => {
      try {
        const result = await handlers.handleManualBiometricLogin();
        if (result?.errorMessage) showAlert('Auto-login Failed', result.errorMessage);
        else if (result?.tokens) await goOn(result);
      } catch (failure) {
        const message = failure instanceof Error && failure.message;
        showAlert('Biometric Login Failed', message || 'Please try again.');
      }
    });

  const spring = (toValue: number) =>
    Animated.spring(scale, { toValue, friction: 3, useNativeDriver: true }).start();

  const link = (text: string, route: 'Forgot' | 'Register' | (typeof HELP_LINKS)[number][1]) => (
    <TouchableOpacity
      key={text}
      role="link"
      disabled={state.loading}
      style={styles.linkArea}
      onPress={() => navigation.navigate(route)}
    >
      <Text style={styles.link}>{text}</Text>
    </TouchableOpacity>
  );

  return (
    <SafeAreaView style={styles.page}>
      <KeyboardAwareScrollView
        keyboardShouldPersistTaps="handled"
        bottomOffset={hp(4)}
        contentContainerStyle={styles.content}
      >
        <Pressable accessible={false} tabIndex={-1} style={styles.form} onPress={() => Keyboard.dismiss()}>
          <Text role="heading" style={styles.title}>
            Welcome back
          </Text>
          <Text style={styles.subtitle}>Sign in to continue</Text>
          <PrimaryInput
            label="Email"
            placeholder="Your email address"
            keyboardType="email-address"
            autoCapitalize="none"
            autoComplete="email"
            autoCorrect={false}
            editable={!state.loading}
            value={email}
            error={errors.email}
            focused={focused === 'email' && !errors.email}
            onFocus={() => setFocused('email')}
            onBlur={() => {
              setFocused(undefined);
              checkEmail(email);
            }}
            onChangeText={(text) => {
              setEmail(text);
              checkEmail(text);
            }}
          />
          <Pressable
            accessible={false}
            tabIndex={-1}
            disabled={state.loading}
            style={styles.remember}
            onPress={() => setRemember(!remember)}
          >
            <Checkbox
              size="sm"
              aria-label="Remember My Email"
              checked={remember}
              onChange={setRemember}
              disabled={state.loading}
            />
            <Text style={styles.rememberText}>Remember My Email</Text>
          </Pressable>
          <PrimaryInput
            label="Password"
            placeholder="Your password"
            secureTextEntry={!isPasswordShown}
            autoCapitalize="none"
            autoComplete="current-password"
            autoCorrect={false}
            editable={!state.loading}
            value={password}
            error={errors.password}
            focused={focused === 'password' && !errors.password}
            onFocus={() => setFocused('password')}
            onBlur={() => {
              setFocused(undefined);
              checkPassword(password);
            }}
            onChangeText={(text) => {
              setPassword(text);
              checkPassword(text);
            }}
            onSubmitEditing={() => void handleSignIn()}
            rightIcon={
              <Ionicons
                name={isPasswordShown ? 'eye-off-outline' : 'eye-outline'}
                size={22}
                color={colors.gray}
              />
            }
            rightIconLabel={isPasswordShown ? 'Hide password' : 'Show password'}
            onRightIconPress={() => setPasswordShown(!isPasswordShown)}
          />
          <View style={styles.forgot}>{link('Forgot password?', 'Forgot')}</View>
          <Animated.View style={{ transform: [{ scale }] }}>
            <PrimaryButton
              title="Sign In"
              loading={state.loading}
              buttonStyle={styles.button}
              onPressIn={() => spring(0.95)}
              onPressOut={() => spring(1)}
              onPress={() => void handleSignIn()}
            />
          </Animated.View>
          {state.biometricEnabled ? (
            <PrimaryButton
              title="Sign In with Biometrics"
              disabled={state.loading}
              icon={<Ionicons name="finger-print" size={20} color={colors.white} />}
              buttonStyle={[styles.button, styles.biometric]}
              onPress={() => void handleBiometricLogin()}
            />
          ) : null}
          <View style={styles.signUp}>
            <Text style={styles.text}>{"Don't have an account? "}</Text>
            {link('Sign Up', 'Register')}
          </View>
          <View style={styles.help}>{HELP_LINKS.map(([text, route]) => link(text, route))}</View>
        </Pressable>
      </KeyboardAwareScrollView>
      <LockedAccountModal visible={state.isLocked} onClose={handlers.clearLockedFlag} />
      <BlockedAccountModal visible={state.isBlocked} />
    </SafeAreaView>
  );
};

const useLoginStyles = ({ colors, spacing, typography }: Theme) => ({
  page: { flex: 1, backgroundColor: colors.background },
  content: { flexGrow: 1 },
  form: {
    flex: 1,
    paddingHorizontal: wp(6),
    paddingTop: hp(6),
    paddingBottom: hp(3),
    cursor: 'auto' as const,
  },
  title: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xxl },
  subtitle: {
    marginTop: spacing.xs,
    marginBottom: spacing.xxxl,
    color: colors.textMuted,
    fontFamily: 'MontserratRegular',
    fontSize: typography.sizes.md,
  },
  remember: {
    flexDirection: 'row' as const,
    alignItems: 'center' as const,
    alignSelf: 'flex-start' as const,
    minHeight: 44,
    marginTop: -spacing.sm,
    marginBottom: spacing.sm,
  },
  rememberText: { marginLeft: spacing.px.sm, color: colors.text, fontSize: typography.sizes.base },
  forgot: { alignItems: 'flex-end' as const, marginTop: -spacing.sm },
  button: { marginVertical: spacing.sm },
  biometric: { backgroundColor: colors.secondary },
  signUp: {
    flexDirection: 'row' as const,
    alignItems: 'center' as const,
    justifyContent: 'center' as const,
    marginTop: spacing.md,
  },
  text: { color: colors.textMuted, fontSize: typography.sizes.base },
  help: { alignItems: 'center' as const, marginTop: 'auto' as const, paddingTop: spacing.lg },
  linkArea: { minHeight: 44, justifyContent: 'center' as const },
  link: { color: colors.primary, fontSize: typography.sizes.base, fontWeight: typography.weights.semibold },
});
