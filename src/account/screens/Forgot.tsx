import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { WEB_APP_URL } from '@/core/config/appConfig';
import { refusalWords } from '@/core/errors/errorPipeline';
import { statusOf } from '@/core/errors/failureFacts';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { Colors } from '@/core/theme/Colors';
import { wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Button } from '@/ui/Button';
import { Container } from '@/ui/Container';
import { CustomInput } from '@/ui/CustomInput';
import { CustomText } from '@/ui/CustomText';
import { Form } from '@/ui/Form';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { resendEmailError } from '../rules/email';

/**
 * The alert where there was no answer or the server is in trouble. Nobody knows then whether the address is
 * right, so it stays for another try.
 */
const troubleAlert = (failure: unknown): [title: string, message: string] | undefined => {
  const status = statusOf(failure);
  if (status === 0) return ['Connection Problem', 'Please check your internet connection.'];
  const isUnclear = status === 200 || status >= 500;
  if (!isUnclear) return undefined;
  return ['Error', refusalWords(failure) ?? 'Failed to send confirmation code. Please try again.'];
};

const EMPTY = { email: '' };

/** Sends the confirmation instructions once more. */
export const Forgot = () => {
  const navigation = useAppNavigation();
  const { confirmationRequest } = useAuth();
  const runOnce = useOneAtATime();
  const { showAlert } = useScreen();
  // Its message stays until the next try.
  const { form, reset, accept, field } = useCheckedForm(EMPTY, (_name, _form, message) => message);
  const { error, ...email } = field('email');
  const [isBusy, setBusy] = useState(false);

  const request = async () => {
    setBusy(true);
    try {
      await confirmationRequest(form.email.trim().toLowerCase(), WEB_APP_URL);
      showAlert('Confirmation Request Sent!');
      reset();
    } catch (failure) {
      const trouble = troubleAlert(failure);
      if (trouble) {
        showAlert(...trouble);
      } else {
        showAlert('Email was already confirmed, please try signing in');
        reset();
      }
    } finally {
      setBusy(false);
    }
  };

  const send = () =>
    runOnce(async () => {
      if (accept({ email: resendEmailError(form.email) })) await request();
    });

  return (
    <Container>
      <TouchableOpacity
        role="button"
        aria-label="Go back"
        style={styles.back}
        onPress={() => navigation.goBack()}
      >
        <Image
          source={require('../../../assets/images/icons/back.png')}
          tintColor={Colors.purple}
          style={styles.arrow}
          alt=""
        />
      </TouchableOpacity>
      <View style={styles.column}>
        <Image source={require('../../../assets/images/icons/qs_icon.png')} style={styles.mark} alt="" />
        <CustomText style={styles.heading}>Resend Verification Instructions</CustomText>
        <CustomText style={styles.text}>
          {"Enter your account email and we'll send an email with instructions to verify your account."}
        </CustomText>
        <Form onSubmit={() => void send()}>
          <CustomInput
            placeholder="Email"
            keyboardType="email-address"
            textContentType="emailAddress"
            autoCapitalize="none"
            {...email}
          />
        </Form>
        <CustomText style={styles.error}>{error}</CustomText>
        <Button
          placeholder="Send Verification Instructions"
          width={92}
          loading={isBusy}
          buttonStyle={styles.button}
          onPress={() => void send()}
        />
      </View>
    </Container>
  );
};

const styles = StyleSheet.create({
  back: { width: 48, height: 48, justifyContent: 'center', marginLeft: wp(4) },
  arrow: { width: wp(5), height: wp(5), resizeMode: 'contain' },
  column: { alignItems: 'center', paddingHorizontal: wp(4) },
  mark: { width: wp(20), height: wp(20), marginVertical: wp(6) },
  heading: {
    marginBottom: wp(3),
    color: Colors.purple,
    fontFamily: 'MontserratBold',
    fontSize: 5,
    textAlign: 'center',
  },
  text: {
    marginBottom: wp(4),
    color: Colors.darkGray,
    fontFamily: 'MontserratRegular',
    fontSize: 3.1,
    textAlign: 'center',
  },
  button: { borderRadius: theme.borderRadius.md },
  error: { marginBottom: wp(3), color: Colors.red, fontSize: 3, textAlign: 'center' },
});
